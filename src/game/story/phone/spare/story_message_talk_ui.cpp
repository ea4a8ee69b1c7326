/*
 * Hides the prepared messages and the button, then reveals them one by one in a single routine
 * that also scrolls the list. StartPrefab stores the action that a click on the button runs, so it
 * has to come before any click. EndPrefab reports completion at once.
 */
#include "game/story/phone/spare/story_message_talk_ui.h"

#include <utility>

#include "game/story/phone/list_room.h"
#include "game/story/widgets/fades.h"

namespace NerioGame {

REGISTER_TYPE(StoryMessageTalkUI);

void StoryMessageTalkUI::StartPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> end)
{
    endAction = std::move(end);
}

void StoryMessageTalkUI::Started()
{
    nextTalkButton->Owner().SetActive(false);
    for (auto& message : msgList) message->SetActive(false);
    StartRoutine(RevealRoutine());
}

Routine StoryMessageTalkUI::RevealRoutine()
{
    for (size_t i = 0; i < msgList.size(); ++i) {
        co_await Seconds(DelayBefore(i));
        msgList[i]->SetActive(true);
        if (!ScrollContent) continue;
        Vec2 place = ScrollContent->Position();
        // Messages beyond the end of scrollDownList start from where the list stands.
        if (i < scrollDownList.size()) place.y = scrollDownList[i];
        ScrollContent->SetPosition(place);
        // HiddenBelow measures the list where it is, so the planned place is set first. A place of
        // 200 with 30 still hidden becomes 230.
        place.y += HiddenBelow(ScrollContent->Owner(), *msgList[i]);
        ScrollContent->SetPosition(place);
    }
    // With three messages this is delayList[3]; a delay that isn't listed counts as 0.
    co_await Seconds(DelayBefore(msgList.size()));
    nextTalkButton->Owner().SetActive(true);
    FadeIn(this, Drawn(nextTalkButton->Owner()), 0.3f);
}

double StoryMessageTalkUI::DelayBefore(size_t message) const
{
    return message < delayList.size() ? delayList[message] : 0;
}

bool StoryMessageTalkUI::TestNextStatus()
{
    nextTalkButton->Click();
    return true;
}

void StoryMessageTalkUI::EndPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> endCompleted)
{
    endCompleted();
}

} // namespace NerioGame
