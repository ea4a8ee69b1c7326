#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/story/talk/story_prefab_ui.h"

namespace NerioGame {

// A phone that rings: it buzzes twice, its screen lights up, and a message comes. The talk ends by itself.
class StoryPhoneShakeUI : public StoryPrefabUI
{
    FIELDS(StoryPhoneShakeUI, StoryPrefabUI, phone, dateText, timeText, screen, msgBubble, message)
public:
    void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) override;
    void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) override;

protected:
    void Started() override;

private:
    void ShowMessageBubble();

    Ref<Object> phone; // what buzzes
    Ref<Text> dateText, timeText;
    Ref<Image> screen;
    Ref<Object> msgBubble;
    Ref<Text> message; // in the bubble
    Action<> endAction;
};

} // namespace NerioGame
