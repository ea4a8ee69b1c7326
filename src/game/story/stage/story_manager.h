#pragma once

#include <cstdint>

#include "game/framework/in_scene.h"
#include "game/story/model/story_part.h"
#include "game/story/stage/story_part_ui.h"

namespace NerioGame {

// Plays a part of the story in its scene.
class StoryManager : public InScene<StoryManager, Stays::Last>
{
    FIELDS(StoryManager, Component, storyPartUI)
    ACTIONS(ShowDebugDialog)
public:
    // The last part that began; -1 before the first. It is stored.
    static int32_t realLastChapterId();
    static void SetRealLastChapterId(int32_t chapterId);

    void Play(bool testMode, Action<> end); // `end` comes once, but not after `Stop`
    void Stop();                            // freezes the screen; `end` won't come
    void StopStory();                       // leaves the present talk
    void ShowDebugDialog();

    Ptr<StoryPart> storyPart; // the part that `Play` plays
    Ref<StoryPartUI> storyPartUI;
    Ptr<StoryScene> CurrentScene; // the scene that is shown
    Ptr<StoryTalk> CurrentTalk;
};

} // namespace NerioGame
