#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/coin_rush/coin_rush_cell.h"
#include "game/events/endless_treasure/endless_treasure_cell.h"
#include "game/events/piggy_bank/piggy_bank_cell.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What events and offers show on the home page: which of their buttons stand there, with their numbers, times and dots.
class HomeEntrances : public Component
{
    FIELDS(HomeEntrances, Component, newPlayerGiftEntrance, newPlayerGiftCDText, SalesCell, salesIcon, OffTextContainer,
           OffText, salesSprites, vibeCell, vibeIcon, vibeSprites, vibeLeftTimeTxt, vibeOffText, endlessTreasureCell,
           moneyBoxCell, BtnStoryGift, RemoveAdsBtn, benefitBtn, vipRedDot, txtSliverCount, txtCrystalCount,
           vipSliverActiveTips, vipSliverCountTips, BtnCorvelleSeason, coinRushCell, btnWinStreak, txtWinSteakCountDown,
           txtWinStreakCount, BtnLuckySpin, wardrobeLock, wardrobeDot)
    ACTIONS(ShowNewPlayerGiftPopup, ClickSales, ShowVibeThemeDialog, ClickRemoveAds, ClickVipBtn, ClickWinStreak)
public:
    void PageOpened();  // all of them
    void PageClosed();  // the countdowns go on without it
    void PanelsShown(); // what may have changed behind them

    void RefreshSales();  // and the pack of the week
    void RefreshEvents(); // those that come and go with the player's level
    void RefreshSilverCoins();
    void RefreshCrystals();
    void RefreshVip();
    void RefreshCoinRush() { coinRushCell->UpdateUI(); }
    void RefreshEndlessTreasure() { endlessTreasureCell->UpdateUI(); }
    void HideWinStreak();

    // --- Buttons
    void ShowNewPlayerGiftPopup();
    void ClickSales();
    void ShowVibeThemeDialog();
    void ClickRemoveAds();
    void ClickVipBtn();
    void ClickWinStreak();

private:
    void OnNewPlayerGiftCountDown(float seconds);
    void OnWinStreakCountDown(float seconds);
    void RefreshWinStreak();
    void ShowThemeTime();
    void SwellVipTips();
    void _ShowVipBubbleTipAnim();

    Ref<Object> newPlayerGiftEntrance, SalesCell, OffTextContainer, vibeCell, BtnStoryGift, RemoveAdsBtn;
    Ref<Object> benefitBtn, vipRedDot, vipSliverActiveTips, vipSliverCountTips;
    Ref<Object> BtnCorvelleSeason, btnWinStreak, BtnLuckySpin, wardrobeLock, wardrobeDot;
    Ref<Text> newPlayerGiftCDText, OffText, vibeLeftTimeTxt, vibeOffText;
    Ref<Text> txtSliverCount, txtCrystalCount, txtWinSteakCountDown, txtWinStreakCount;
    Ref<Image> salesIcon, vibeIcon;
    std::vector<Ptr<Sprite>> salesSprites; // coins, anything else
    std::vector<Ptr<Sprite>> vibeSprites;  // by the pack's place in the shop
    Ref<EndlessTreasureCell> endlessTreasureCell;
    Ref<PiggyBankCell> moneyBoxCell;
    Ref<CoinRushCell> coinRushCell;
    TimerHandle VibeTimer, vipTipTimer;
};

} // namespace NerioGame
