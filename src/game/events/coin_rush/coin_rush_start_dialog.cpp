/*
 * Shows the terms of a race, the prizes still to be won today and the time left, and starts a race
 * on a click. The numbers come from the manager; the time is read from it again each second.
 */
#include "game/events/coin_rush/coin_rush_start_dialog.h"

#include "engine/core/format.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/amount_text.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushStartDialog);

using Race = CoinRushManager;

void CoinRushStartDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    txtRule->SetText(GameEntry::Localization()->Get("92301", Race::Max_Level));
    txtPrize->SetText(AmountText(Race::Reward_Total_Count));
    int most = Race::Daily_Max_Reward_Count;
    TxtRemainCount->SetText(Format("{0}/{1}", most - Race::Instance().TodayGetRewardCount(), most));
    // Fills in the time at once, rather than after the first second.
    SetRemainTime();
}

void CoinRushStartDialog::Update()
{
    if (second.HasPassed()) SetRemainTime();
}

void CoinRushStartDialog::SetRemainTime()
{
    countDown->SetText(HoursToSeconds(Race::Instance().GetTodayLeftTime()));
}

void CoinRushStartDialog::OnStartClick()
{
    OnCloseClick();
    if (!Race::Instance().CanStart()) return; // it has waited too long: another one runs
    // Must come before the next screen, which opens the board when it closes and finds one only
    // for a started race.
    Race::Instance().StartCoinRush();
    UIExtension::OpenUIForm(UIFormType::CoinRushMatchDialog);
}

void CoinRushStartDialog::OnCloseClick()
{
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
