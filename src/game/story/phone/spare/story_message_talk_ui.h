#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "game/story/talk/story_prefab_ui.h"

namespace NerioGame {

// Messages that stand ready in the template and come by themselves, one after the other. Then a button ends the talk.
class StoryMessageTalkUI : public StoryPrefabUI
{
    FIELDS(StoryMessageTalkUI, StoryPrefabUI, ScrollContent, nextTalkButton, delayList, scrollDownList, msgList)
    ACTIONS(OnNextTalkClicked)
public:
    void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) override;
    void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) override;
    bool TestNextStatus() override;

protected:
    void Started() override;

private:
    Routine RevealRoutine();
    double DelayBefore(size_t message) const;
    void OnNextTalkClicked() { endAction(); }

    Ref<Rectangle> ScrollContent;
    Ref<Button> nextTalkButton;
    std::vector<float> delayList;      // s before each message, and before the button
    std::vector<float> scrollDownList; // where the list stands from each message on
    std::vector<Ref<Object>> msgList;
    Action<> endAction;
};

} // namespace NerioGame
