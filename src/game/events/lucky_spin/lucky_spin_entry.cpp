/*
 * Shows the wheel's button and opens the wheel from it. The dot follows two events, the refresh of
 * the main buttons and a change in diamonds, and is also set once at creation.
 */
#include "game/events/lucky_spin/lucky_spin_entry.h"

#include "game/events/lucky_spin/lucky_spin_dialog.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/player/price.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckySpinEntry);

void LuckySpinEntry::Created()
{
    for (auto event : {Constant::Event::UIMainButtonRefresh, Constant::Event::UserDataDiamondChangeNotify})
        listening.To(event, Bind(this, &LuckySpinEntry::RefreshDot));
    RefreshDot();
}

void LuckySpinEntry::RefreshDot()
{
    redDot->SetActive(Price{LuckySpinManager::SPIN_COST_DIAMOND_COUNT}.IsCovered());
}

void LuckySpinEntry::Click()
{
    // Below level 12 the tap doesn't open the wheel but asks the main buttons to refresh, which
    // updates the dot too.
    if (!LuckySpinManager::Instance().IsSpinEnable()) {
        EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
        return;
    }
    AnalyticsRecorder::RecordLuckySpinEntryClick();
    UIExtension::OpenUIForm(UIFormType::LuckySpinDialog, LuckySpinDialog::fromEntry);
}

} // namespace NerioGame
