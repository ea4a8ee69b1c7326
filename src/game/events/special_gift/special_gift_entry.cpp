/*
 * Asks the manager whether the offer stands, at activation, when the server's boot data arrives
 * and then once a second, and shows or hides the button accordingly.
 */
#include "game/events/special_gift/special_gift_entry.h"

#include "game/events/special_gift/special_gift_manager.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

REGISTER_TYPE(SpecialGiftEntry);

void SpecialGiftEntry::Created()
{
    listening.To(Constant::Event::GetCommonBootServerData, Bind(this, &SpecialGiftEntry::Refresh));
}

void SpecialGiftEntry::Refresh()
{
    // `Refresh` can run again while the timer still ticks; without this, a second one would start
    // beside it.
    clock.Cancel();
    bool isOffered = SpecialGiftManager::Instance().CanShowEntrance();
    if (isOffered)
        clock = StartTimer(this, 1, Bind(this, &SpecialGiftEntry::ShowTime), {.loops = true, .realTime = true});
    // Also without an offer, as this is what hides the button.
    ShowTime();
}

void SpecialGiftEntry::ShowTime()
{
    auto& gift = SpecialGiftManager::Instance();
    m_CoundDown->SetText(gift.CurrentCDFormat());
    Owner().SetActive(gift.CanShowEntrance());
}

void SpecialGiftEntry::Click()
{
    AnalyticsRecorder::RecordSpecialGiftEntryClick();
}

} // namespace NerioGame
