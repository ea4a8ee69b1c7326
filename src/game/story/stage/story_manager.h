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
    // Of the last part that began; -1 before the first. It is kept with the settings.
    static int32_t realLastChapterId();
    static void SetRealLastChapterId(int32_t chapterId);

    void Play(bool testMode, Action<> end); // `end` comes once, unless it is stopped
    void Stop();                            // stands still as it is, and ends no more
    void StopStory();                       // leaves the present talk
    void ShowDebugDialog();

    Ptr<StoryPart> storyPart; // to play
    Ref<StoryPartUI> storyPartUI;
    Ptr<StoryScene> CurrentScene; // that is shown
    Ptr<StoryTalk> CurrentTalk;
};

} // namespace NerioGame
