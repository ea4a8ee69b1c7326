#pragma once

#include "engine/core/ref.h"
#include "game/framework/prelude.h"
#include "game/scenes/scene_type.h"

namespace NerioGame {

class GameEntry;

// What the whole program remembers of itself, and what it does when the phone calls.
struct MainController
{
    static SceneType CurSceneType(); // of the last scene that was entered
    static void SetCurSceneType(SceneType type);
    static int CurrentPlayingMusicID(); // a row of the sound table; 0 = none
    static void SetCurrentPlayingMusicID(int musicId);
    static Ref<GameEntry> Main();
    static void SetMain(GameEntry& entry);

    static void Start();
    static void LateUpdate();
    static void OnApplicationPause(bool paused);
    static void OnApplicationFocus();
    static void OnApplicationQuit();
    static void OnLevelWasLoaded(int level);
};

} // namespace NerioGame
