#pragma once

#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

class StoryTalkUI;

// The widget that a prefab in the foreground of a talk brings along. It shows what `prefabData` of the foreground says.
class StoryPrefabUI : public StoryUI
{
    FIELDS(StoryPrefabUI, StoryUI)
public:
    void SetTalkUI(Ref<StoryTalkUI> player) { talkUI = player; }

    // `end` ends the talk.
    virtual void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) = 0;
    // Leaves the screen; the widget is destroyed once `endCompleted` is called.
    virtual void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) = 0;
    // For what plays by itself: goes one step on, as a player would by a button. False: it takes taps on the story.
    virtual bool TestNextStatus() { return false; }

protected:
    Ref<StoryTalkUI> talkUI;
};

} // namespace NerioGame
