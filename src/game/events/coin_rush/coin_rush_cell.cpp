/*
 * Shows the state of the race from CoinRushManager and opens the dialog that fits it. UpdateUI
 * reads everything anew and sets leftSeconds, which Update then counts down by itself.
 */
#include "game/events/coin_rush/coin_rush_cell.h"

#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushCell);

void CoinRushCell::UpdateUI()
{
    auto& race = CoinRushManager::Instance();
    Owner().SetActive(race.Enable());
    leftSeconds = race.GetTodayLeftTime();
    if (leftSeconds > 0) SetCountDown(leftSeconds);

    bool isRunning = race.HasStart(), isWon = isRunning && race.CurrentLevel() >= CoinRushManager::Max_Level;
    greenDot->SetActive(isWon);
    objOpen->SetActive(isWon);
    redDot->SetActive(race.CanStart());
    imgProgress->Owner().Parent()->SetActive(isRunning && !isWon && race.CurrentLevel() > 0);
    // The cast keeps this from being a division of whole numbers, which would give 0 until the
    // last level.
    imgProgress->SetFillAmount(static_cast<float>(race.CurrentLevel()) / CoinRushManager::Max_Level);
    if (!isRunning || isWon) txtCountDown->Owner().Parent()->SetActive(!isWon);
}

void CoinRushCell::SetCountDown(int seconds)
{
    // At zero the manager is asked whether the race is still on; the text isn't changed.
    if (seconds < 1)
        Owner().SetActive(CoinRushManager::Instance().Enable());
    else
        txtCountDown->SetText(HoursToSeconds(seconds));
}

void CoinRushCell::Update()
{
    if (leftSeconds <= 0) {
        // While there is nothing to count the timer is held back, so that a new count starts with
        // a whole second. From 2 it goes to 1, then 0, and rests here until UpdateUI sets it
        // again.
        second.Restart();
    } else if (second.HasPassed()) {
        SetCountDown(--leftSeconds);
    }
}

void CoinRushCell::Click()
{
    auto& race = CoinRushManager::Instance();
    if (race.HasStart())
        race.CheckShowDialog(false, {});
    else if (race.CanStart())
        UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog);
    else
        UIManager::Toast(GameEntry::Localization()->Get("30145"));
}

} // namespace NerioGame
