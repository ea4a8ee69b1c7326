/*
 * Keeps what the program must remember across scenes during one run: the scene type, the music and
 * the game entry. The accessors share one state, while the application's life-cycle calls mostly
 * just log. The web image manager is driven from here too: it is initialised at the start,
 * advanced in each late update and told to save when the app pauses.
 */
#include "game/scenes/main_controller.h"

#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "game/framework/game_entry.h"
#include "game/services/net/web_image_manager.h"

namespace NerioGame {

namespace {

constexpr int imagesAtOnce = 8;

struct State
{
    // Stays None until ProcedureChangeScene has finished its first change.
    SceneType sceneType = SceneType::None;
    int musicId = 0;
    Ref<GameEntry> entry;
};

PerRun<State> state;

} // namespace

SceneType MainController::CurSceneType()
{
    return state->sceneType;
}

void MainController::SetCurSceneType(SceneType type)
{
    state->sceneType = type;
}

int MainController::CurrentPlayingMusicID()
{
    return state->musicId;
}

void MainController::SetCurrentPlayingMusicID(int musicId)
{
    state->musicId = musicId;
}

Ref<GameEntry> MainController::Main()
{
    return state->entry;
}

void MainController::SetMain(GameEntry& entry)
{
    state->entry = entry;
}

void MainController::Start()
{
    Log::Info("============================== MainController::Start ==============================");
    WebImageManager::Init(imagesAtOnce);
}

void MainController::LateUpdate()
{
    WebImageManager::AdvanceLoads();
}

void MainController::OnApplicationPause(bool paused)
{
    Log::Warning(paused ? "锁屏!!!" : "解锁!!!");
    // A phone may end a paused app without another call, so the images are saved here and not in
    // OnApplicationQuit.
    if (paused) WebImageManager::SaveCachedImages();
}

void MainController::OnApplicationFocus()
{
    Log::Info("============= MainController::OnApplicationFocus =============");
}

void MainController::OnApplicationQuit()
{
    Log::Info("============= MainController::OnApplicationQuit =============");
}

void MainController::OnLevelWasLoaded(int level)
{
    Log::Info("============= MainController::OnLevelWasLoaded ============= , level = {0}", level);
}

} // namespace NerioGame
