/*
 * Shows how long the unlimited Step5 time still lasts. Activation starts a repeating timer and
 * fills in the text at once; each tick asks the inventory anew, and at 0 the object hides itself.
 * A tap only brings a toast.
 */
#include "game/match3/dialogs/goal/step5_limit_btn.h"

#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/player/booster_inventory.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(Step5LimitBtn);

void Step5LimitBtn::Activated()
{
    m_timer = StartTimer(this, 1, Bind(this, &Step5LimitBtn::ShowTimeLeft), {.loops = true, .realTime = true});
    ShowTimeLeft();
}

void Step5LimitBtn::ShowTimeLeft()
{
    int left = BoosterInventory::GetUnlimitedTimeLeft(BoosterInventory::BoosterType::Step5);
    m_limitStep5Text->SetText(HoursToSeconds(left));
    if (left <= 0) Owner().SetActive(false);
}

void Step5LimitBtn::OnStep5LimitClick()
{
    UIManager::Toast(GameEntry::Localization()->Get("90903"));
}

} // namespace NerioGame
