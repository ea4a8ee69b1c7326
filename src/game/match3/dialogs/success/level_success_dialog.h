#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/level_track/level_reward_process_bar.h"
#include "game/match3/dialogs/success/level_success_dialog_data.h"
#include "game/match3/dialogs/success/level_winnings.h"
#include "game/match3/dialogs/success/success_wheel.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// What a won level brings: diamonds can be multiplied, coins of a bonus level doubled, for an advert. Then come the
// buttons that lead on. The choice is booked at once; the animations only show it.
class LevelSuccessDialog : public BaseDialog
{
    FIELDS(LevelSuccessDialog, BaseDialog, valueBar, coinCounter, diamondCounter, moneyCounter, CoinText, DiamondText,
           moneyTxt, MidCoinImage, MidDiamondImage, MidMoneyImage, diamondcell, moneycell, extraDiamondObj,
           extraDiamondCount, SpinArea, wheel, DoubleBtnCoinText, spinNormalBtn, adIcon, vipPriviNoAdTips,
           goldBenefitsICon, diamondVipICon, txtCoinBonus, txtDiamondBonus, addSliverCoinAnim, CoinAdBtnArea,
           CoinAdText, levelRewardProcessBar, ContinueArea, NextButton, TapToReturnArea, TapToGetArea)
    ACTIONS(ClickDoubleBtn, ClickNormalBtn, OnCoinNormalBtnClick, OnCoinAdBtnClick, ClickDiamondAdFreeTips,
            OnClickNextBtn, BackToDressUp, TapToGetBtnClick)
public:
    enum class Status
    {
        Empty,
        Spin,     // diamonds can be multiplied
        Continue, // on to the next level or home
        CoinAd,   // coins can be doubled
        TapToGet  // after a hard level
    };

    // Stores what the level pays before anything is shown.
    static void OpenLevelSuccessPopup(LevelSuccessDialogData data);

    Status CurrentStatus() const { return status; }
    bool HasExits() const { return ContinueArea->IsActive() || TapToGetArea->IsActive(); } // they come last

    void ClickDoubleBtn();
    void ClickNormalBtn();
    void OnCoinNormalBtnClick();
    void OnCoinAdBtnClick();
    void ClickDiamondAdFreeTips();
    void OnClickNextBtn();
    void BackToDressUp();
    void TapToGetBtnClick() { BackToDressUp(); }

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

    virtual Routine ShowActivities() { co_return; } // the progress that the win brought to events
    virtual void BeforeCoinAndDiamondAnim() { valueBar->SetActive(true); }

    LevelSuccessDialogData data;
    Ref<Object> valueBar; // what the player has
    Ref<LevelRewardProcessBar> levelRewardProcessBar;
    Ref<Object> ContinueArea, TapToGetArea; // the ways on

private:
    using Exit = void (*)(const LevelSuccessDialogData& won);

    // level_success_dialog.cpp
    bool WasHard() const;
    void ShowWinnings(const LevelWinnings& shown);
    void BeginChoice();
    void SwitchStatus(Status next);
    Routine ShowWhatFollows(LevelWinnings withBonus);
    void ShowExits();
    void Leave(Exit exit);
    void CloseFor(Exit exit);

    // level_success_rewards.cpp
    Routine ShowExtraDiamondAnim();
    void StartWheel();
    void UpdateAdBtnVipUI();
    void DirectGetDiamond();
    void Take(int diamonds);
    void GoOn();
    Routine ShowBonus(LevelWinnings withBonus);

    Ref<Object> coinCounter, diamondCounter, moneyCounter; // where the winnings fly to
    Ref<Text> CoinText, DiamondText, moneyTxt;
    Ref<Object> MidCoinImage, MidDiamondImage, MidMoneyImage, diamondcell, moneycell;

    Ref<Object> extraDiamondObj; // found on the board
    Ref<Text> extraDiamondCount;
    Ref<Object> SpinArea;
    Ref<SuccessWheel> wheel;
    Ref<Text> DoubleBtnCoinText;
    Ref<Object> spinNormalBtn, adIcon, vipPriviNoAdTips;
    Ref<Object> goldBenefitsICon, diamondVipICon; // what VIPs get besides
    Ref<Text> txtCoinBonus, txtDiamondBonus;
    Ref<AddSliverCoinAnim> addSliverCoinAnim;

    Ref<Object> CoinAdBtnArea;
    Ref<Text> CoinAdText;
    Ref<Object> NextButton, TapToReturnArea;

    Status status = Status::Empty;
    LevelWinnings won; // without the bonus
    bool isClosing = false;
};
ENUM_NAMES(LevelSuccessDialog::Status, Empty, Spin, Continue, CoinAd, TapToGet)

} // namespace NerioGame
