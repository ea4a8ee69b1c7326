#pragma once

#include "game/story/model/story_part.h"
#include "game/story/pendants/story_pendant_ui.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Plays the talks of a scene, one at a time. Nothing of them is shown yet.
class StoryTalkUI : public StoryUI
{
    FIELDS(StoryTalkUI, StoryUI)
public:
    // `end` gets the place where the story goes on; nothing: with the next talk.
    void Show(Ptr<StoryTalk> talk, Ptr<StoryTalk> lastTalk, Ptr<StoryTalk> next, Ptr<StoryScene> sceneAfter,
              Action<const StorySceneAndTalk&> end, Action<> moveBackground);
    void EndCurrentTalk(); // whatever it is doing
    void SetNextTalk(Ptr<StoryTalk> talk) { nextTalk = talk; }
    Ptr<StoryTalk> CurrentTalk() const { return currentTalk; }
    void RemovePendantUI(StoryPendantUI& /*pendant*/) {}

private:
    Ptr<StoryTalk> currentTalk, nextTalk;
    Action<const StorySceneAndTalk&> endAction;
};

} // namespace NerioGame
