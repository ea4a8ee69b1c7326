/*
 * Plays a ringing phone as two chained sequences: Started shakes it twice and lights the screen,
 * then ShowMessageBubble slides the message in and calls endAction after a pause. StartPrefab has
 * to store endAction before that second sequence is built.
 */
#include "game/story/phone/story_phone_shake_ui.h"

#include <algorithm>
#include <utility>

#include "engine/tween/tweens.h"
#include "game/story/phone/phone_shake.h"
#include "game/story/widgets/fades.h"
#include "game/ui/reading_time.h"

namespace NerioGame {

REGISTER_TYPE(StoryPhoneShakeUI);

void StoryPhoneShakeUI::StartPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> end)
{
    endAction = std::move(end);
}

void StoryPhoneShakeUI::Started()
{
    msgBubble->SetActive(false);
    Sequence ringing(this);
    AppendShake(ringing, *phone);
    AppendShake(ringing, *phone);
    ringing.Wait(0.5f)
        .Append(FadeIn(this, {screen.Get(), dateText.Get(), timeText.Get()}, 0.3f))
        .Wait(0.3f)
        .Call(Bind(this, &StoryPhoneShakeUI::ShowMessageBubble));
}

void StoryPhoneShakeUI::ShowMessageBubble()
{
    // A lower limit for the pause: a reading time of 1.2 still gives 2 seconds, one of 3.5 stays.
    constexpr float shortest = 2; // s
    msgBubble->SetActive(true);
    // Read before the move below, as it is the goal of the slide.
    Vec2 place = msgBubble->Rect()->Position();
    msgBubble->Rect()->SetPosition({0, -208});
    Sequence(this)
        .Append(AnchorPositionTo(*msgBubble, place, 0.3f))
        .Join(FadeIn(this, Drawn(*msgBubble), 0.3f))
        .Wait(std::max(shortest, ReadingTime(message->GetText())))
        .Call(endAction);
}

void StoryPhoneShakeUI::EndPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> endCompleted)
{
    endCompleted();
}

} // namespace NerioGame
