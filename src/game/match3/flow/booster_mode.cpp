/*
 * Arms a booster that the player owns, offers to sell one that has run out, and spends it once it
 * has been used. Arming raises Flag::OnBoosterMode and hands the button to PlayersTurn;
 * DisableBoosterMode() lowers the flag, and ConsumeBooster() counts and reports. Whether the
 * booster came from a balloon is remembered until then, as that adds an animation at the end.
 */
#include "game/match3/flow/booster_mode.h"

#include "game/match3/hud/boosters/buy_booster_dialog_data.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/cpp_user_layer_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::Scenes {

// --- A button is pressed.

void BoosterMode::OnBoosterButtonPressed(const Button& button)
{
    if (!board.IsUnderWay() || board.GetFlag(Flag::AddBoardBooster)) return;
    BoosterType type = button->GetCandyBoosterType();
    if (BoosterInventory::GetBoosterCount(type) > 0)
        EnableBoosterMode(button, false);
    else
        Buy(type);
    if (board.gameUi) board.gameUi->RefreshBoosterButtonsEffect(false);
}

// A bought booster flies to its button, where the player can arm it.
void BoosterMode::Buy(BoosterType type)
{
    auto bought = [this, type](std::string_view source) {
        // Silver comes only with the source "ad", and only if the VIP manager agrees. Its
        // animation waits until the booster has arrived.
        bool bringsSilver = source == "ad" && GlobalVipDataManager::Instance().ShowAdRewardSliverTip();
        auto arrived = [this, bringsSilver] {
            if (bringsSilver && board.gameUi) board.gameUi->ShowAddSliverAnim();
        };
        board.PlayAddBoosterAnimation({type}, Bind(board.Play(), arrived), 1.9f);
    };
    UI::BuyBoosterDialogData data;
    data.boosterType = type;
    data.OpenFrom = UI::OpenBuyBoosterDialogSource::CandyGameBoard;
    data.BoosterCount = CPPUserLayerManager::Instance().HasMultiBottomBooster() ? 3 : 1;
    data.successAction = Bind(board.Play(), bought);
    UIExtension::OpenUIForm(UIFormType::BuyBoosterDialog, std::move(data));
}

// --- One is armed.

static bool IsSpentInLevels(BoosterType type)
{
    // Rests on the order of the enum: types up to MagicWand need stock in the inventory, so a new
    // type must go on the right side of it.
    return type <= BoosterType::MagicWand;
}

void BoosterMode::EnableBoosterMode(const Button& button, bool fromBalloon)
{
    if (!board.IsUnderWay()) return; // the level may have ended during the advert
    BoosterType type = button->GetCandyBoosterType();
    // Types beyond MagicWand pass with a count of zero.
    if (IsSpentInLevels(type) && BoosterInventory::GetBoosterCount(type) < 1) return;
    board.SetFlag(Flag::OnBoosterMode, true);
    boosterModeFromBalloon = fromBalloon;
    playersTurn.currentBoosterButton = button;
    board.ClearSuggestedMatch();
    // The booster is armed by now, so without a UI just the display is skipped.
    if (!board.gameUi) return;
    auto guide = UI::MatchGuideManager::Instance();
    // During a guide the booster stays armed too, but its description isn't shown.
    if (guide && guide->inGuide()) return;
    board.gameUi->ShowBoosterDescription(button);
    board.gameUi->ShowLeftMoveEffect(false);
}

void BoosterMode::DisableBoosterMode()
{
    board.SetFlag(Flag::OnBoosterMode, false);
    // Cleared even without a UI, so that a later disarming doesn't play the animation for an old
    // balloon.
    bool cameFromBalloon = std::exchange(boosterModeFromBalloon, false);
    if (!board.gameUi) return;
    board.gameUi->HideBoosterDescription();
    if (cameFromBalloon) board.gameUi->ShowAddSliverAnim();
}

// --- It has been used.

void BoosterMode::ConsumeBooster(const Button& button)
{
    BoosterType type = button->GetCandyBoosterType();
    // The inventory's function of the same name does the spending, and its result becomes the
    // amount on the button.
    button->UpdateAmount(BoosterInventory::ConsumeBooster(type));
    AnalyticsRecorder::RecordBoosterUse(BoosterInventory::GetBoosterAnalyticsId(type), board.currentSelectLevel,
                                        board.IsBonusLevel() ? "bonus_level" : "normal_level", "self_gain", 1);
    ++board.usePerform;
    if (board.gameUi) board.gameUi->PlayDog(UI::DogState::gaoxing);
}

} // namespace MatchGame::Scenes
