/*
 * Keeps one booster button in step with `BoosterInventory`. `RefreshUI` chooses the booster,
 * `RefreshStatus` derives the status from the unlocking, the stock and the tick, and `SetStatus`
 * draws it and writes the tick back. A tap acts on the status that was last set. While the booster
 * is free, a timer updates the clock and returns to `RefreshStatus` when the time is up.
 */
#include "game/match3/dialogs/goal/board_booster_btn.h"

#include "game/framework/game_entry.h"
#include "game/match3/hud/boosters/buy_booster_dialog_data.h"
#include "game/player/booster_inventory.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(BoardBoosterBtn);

using enum BoardBoosterBtnStatus;

void BoardBoosterBtn::RefreshUI(BoosterType type, Action<> onBoughtByAdvert)
{
    boosterType = type;
    adBuyCallback = std::move(onBoughtByAdvert);
    RefreshStatus();
}

// --- What the store says

void BoardBoosterBtn::RefreshStatus()
{
    // An earlier countdown ends first, so that repeated refreshes don't leave several timers
    // running. It starts again below only if the booster is still free.
    timer.Cancel();
    bool isOpen = BoosterInventory::AreBoardBoostersUnlocked();
    bool isFree = isOpen && BoosterInventory::GetUnlimitedTimeLeft(boosterType) > 0;
    // Stock is tested before the tick: a ticked booster with a count of 0 becomes NotEnough, and
    // `SetStatus` then removes its tick.
    if (!isOpen)
        SetStatus(BoardBoosterBtnStatusLock);
    else if (BoosterInventory::GetBoosterCount(boosterType) < 1)
        SetStatus(BoardBoosterBtnStatusNotEnough);
    else
        SetStatus(BoosterInventory::IsBoardBoosterUsing(boosterType) ? BoardBoosterBtnStatusEnoughSelected
                                                                     : BoardBoosterBtnStatusEnoughDeselect);
    addTimeObj->SetActive(isFree);
    if (!isOpen) return;
    if (!isFree) return BoosterInventory::SetUnlimitedState(boosterType, 0);
    timer = StartTimer(this, 1, Bind(this, &BoardBoosterBtn::CountDown), {.loops = true, .realTime = true});
    // Fills in the clock now instead of leaving it stale until the timer's first tick.
    CountDown();
}

void BoardBoosterBtn::CountDown()
{
    int left = BoosterInventory::GetUnlimitedTimeLeft(boosterType);
    // Less than 1 here means not free in `RefreshStatus`, so that call cancels the timer and hides
    // the clock without coming back here.
    if (left < 1) return RefreshStatus();
    // 3725 s gives 01:02:05. Hours aren't wrapped at a day: 90000 s gives 25:00:00.
    leftTimeText->SetText(Format("{0:00}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60));
}

// --- How it looks

Ptr<Sprite> BoardBoosterBtn::Picture() const
{
    switch (boosterType) {
    case BoosterType::BoardHorizontalBomb: return HorizontalBob;
    case BoosterType::BoardRoundBomb: return Bomb;
    case BoosterType::BoardColorBomb: return ColorBomb;
    default: return nullptr;
    }
}

void BoardBoosterBtn::SetStatus(BoardBoosterBtnStatus newStatus)
{
    status = newStatus;
    bool isLocked = status == BoardBoosterBtnStatusLock, isCounted = status == BoardBoosterBtnStatusEnoughDeselect;
    bool isSelected = status == BoardBoosterBtnStatusEnoughSelected;
    IconBg->SetSprite(isLocked ? BgGray : isSelected ? BgSelect : BgDefault);
    IconImg->SetSprite(isLocked ? BigLockSprite : Picture());
    IconRight->Owner().SetActive(!isLocked);
    lockedUntil->Owner().SetActive(isLocked);
    lockedUntil->SetText(
        Format("{0} {1}", GameEntry::Localization()->Get("20051"), BoosterInventory::firstLevelWithBoardBoosters));
    // The corner tells the unlocked states apart: `GouSprite` when ticked, the count when there is
    // stock to tick, `AddSprite` when there is none. A locked button hides it, so the sprite
    // chosen then doesn't matter.
    IconRight->SetSprite(isSelected ? GouSprite : isCounted ? CountBg : AddSprite);
    countText->Owner().SetActive(isCounted);
    countText->SetText(std::to_string(BoosterInventory::GetBoosterCount(boosterType)));
    // Each status change goes back to the inventory, so locked and empty buttons clear the tick
    // too. `LevelGoalDialogV2` reads these ticks when the level begins.
    BoosterInventory::SetBoardBoosterUsing(boosterType, isSelected);
}

// --- A tap

void BoardBoosterBtn::ClickBtn()
{
    auto texts = GameEntry::Localization();
    switch (status) {
    case BoardBoosterBtnStatusLock: UIManager::Toast(texts->Get("20071")); break;
    case BoardBoosterBtnStatusNotEnough: OfferSome(); break;
    case BoardBoosterBtnStatusEnoughDeselect: SetStatus(BoardBoosterBtnStatusEnoughSelected); break;
    case BoardBoosterBtnStatusEnoughSelected:
        // While free time is left, the tick can't be taken off; the tap only brings a toast.
        if (BoosterInventory::GetUnlimitedTimeLeft(boosterType) > 0)
            UIManager::Toast(texts->Get("30118"));
        else
            SetStatus(BoardBoosterBtnStatusEnoughDeselect);
        break;
    }
    NewPlayerGuideUI::CloseGuide(UserModel::BoardBoosterUnlock, UserModel::Dimen2, UserModel::Dimen3, false);
}

void BoardBoosterBtn::OfferSome()
{
    MatchGame::UI::BuyBoosterDialogData data;
    data.boosterType = boosterType;
    data.successAction = Bind(this, &BoardBoosterBtn::OnBuySuccess);
    UIExtension::OpenUIForm(UIFormType::BuyBoosterDialog, std::move(data));
}

void BoardBoosterBtn::OnBuySuccess(std::string_view source)
{
    // What was just bought is ticked at once, without asking the inventory for the count. Only the
    // source "ad" also runs the callback that came with `RefreshUI`.
    SetStatus(BoardBoosterBtnStatusEnoughSelected);
    if (source == "ad") adBuyCallback();
}

} // namespace NerioGame
