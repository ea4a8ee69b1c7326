/*
 * Swaps a question panel for a thank-you panel on a click, then closes by itself.
 */
#include "game/story/directory/new_story_subscription_dialog.h"

#include "engine/tween/tweens.h"
#include "game/services/analytics/story_events.h"

namespace NerioGame {

REGISTER_TYPE(NewStorySubscriptionDialog);

void NewStorySubscriptionDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    ShowThanks(false);
    AnalyticsRecorder::RecordStorySubscriptionAction("show");
}

void NewStorySubscriptionDialog::ShowThanks(bool shows)
{
    PanelOne->SetActive(!shows);
    CloseBtn->SetActive(!shows);
    PanelTwo->SetActive(shows);
}

void NewStorySubscriptionDialog::OnSubscribeBtnClick()
{
    ShowThanks(true);
    // Starts at half size so that the tween to 1 is seen as a pop.
    PanelTwo->SetLocalScale(0.5f);
    ScaleTo(*PanelTwo, 1, 0.5f).Ease(Ease::OutBack);
    // The delay outlasts the half-second tween and leaves the thanks readable for another half
    // second.
    StartRoutine(DelayAction(1, Bind(this, [this] { Close(true); })));
    AnalyticsRecorder::RecordStorySubscriptionAction("click");
}

} // namespace NerioGame
