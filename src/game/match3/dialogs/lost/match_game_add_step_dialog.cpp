/*
 * Runs the offer of more moves from its opening to a purchase or to giving up. ShowOffer picks a
 * row of the offer table by what this play was already granted, and routines then reveal the extra
 * moves, the price and the advert one after another. Diamonds and adverts both end in
 * GrantAddSteps, which raises the counters that the next offer is chosen by and lets the level
 * continue. A click on close goes through the retain panel first, and GiveUp is reached only when
 * that has nothing more to show.
 */
#include "game/match3/dialogs/lost/match_game_add_step_dialog.h"

#include <algorithm>
#include <array>

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/event_center.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/dialogs/difficulty_look.h"
#include "game/match3/dialogs/success/pop_and_fly.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/store/shop_dialog.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MatchGameAddStepDialog);

using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::MatchGameScene;
using MatchGame::UI::DogState;

static UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

// --- The offer

const std::vector<MatchGameAddStepDialog::AddStepRecord>& MatchGameAddStepDialog::AddStepOffers()
{
    using enum BoosterType;
    // ShowOffer takes a row by the number of earlier grants in the play and stays on the last one,
    // so the order of the rows is the order of the offers.
    static const std::vector<AddStepRecord> offers = {{5, 900, {}},
                                                      {5, 900, {BoardVerticalBomb, BoardHorizontalBomb}},
                                                      {5, 900, {BoardVerticalBomb, BoardRoundBomb}},
                                                      {5, 3000, {BoardRoundBomb, BoardColorBomb}},
                                                      {5, 3000, {BoardColorBomb, BoardColorBomb}}};
    return offers;
}

int MatchGameAddStepDialog::GetExtraAddStepCount() const
{
    constexpr std::array extraStepsByFailCount = {0, 1, 2, 3, 5, 10, 15};
    constexpr int most = static_cast<int>(extraStepsByFailCount.size()) - 1;
    // The clamp keeps the index inside the table: 4 failures give 5 extra moves, 9 failures are
    // read as 6 and give 15.
    return extraStepsByFailCount.at(std::clamp(PuzzleMatchManager::CurrentLevelFailTime(), 0, most));
}

int MatchGameAddStepDialog::MovesOnOffer() const
{
    // Needs ShowOffer to have set currentOffer. After three failures the first offer comes to 5 +
    // 3 = 8 moves, while a level against the clock gives its whole limit and nothing on top.
    return IsRace() ? matchScene->level->limit : currentOffer->stepCount + GetExtraAddStepCount();
}

void MatchGameAddStepDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(MatchSceneRecord());
    matchScene = MatchGameScene::Instance();
    isAnimating = false;
    if (matchScene && matchScene->gameUi) matchScene->gameUi->PlayDog(DogState::kelian);
    ShowDifficulty();
    ShowOffer();
    retainContinuePanel->OnOpen();
    for (auto& later : {guidePerson, adBubble, addStepEffect, price, bought, imgExtraAddStepCount})
        later->SetActive(false);
    if (GetExtraAddStepCount() > 0 && !IsRace())
        StartRoutine(ShowExtraSteps());
    else
        ShowPrice();
}

// In a level against the clock, the player gets the whole time again.
bool MatchGameAddStepDialog::IsRace() const
{
    return matchScene && matchScene->level->limitType == MatchGame::Common::LimitType::Time;
}

void MatchGameAddStepDialog::ShowDifficulty()
{
    int position = matchScene && !matchScene->IsBonusLevel() ? matchScene->level->position : 0;
    auto look = DifficultyLook::Of(position);
    imgPanelBg->SetSprite(look.panel);
    imgTitleBg->SetSprite(look.ribbon);
    txtTitle->SetOutlineColor(look.ribbonLetters);
}

void MatchGameAddStepDialog::ShowOffer()
{
    auto* play = matchScene ? matchScene->Play() : nullptr;
    // Adverts count as much as purchases: one of each makes 2, which is the third row, with a
    // vertical and a round bomb for 900 diamonds.
    int grants = play ? play->MoreStepUseDiamondGoodIndex + play->MoreStepUseAdIndex : 0;
    auto& offers = AddStepOffers();
    currentOffer = &offers.at(std::min<size_t>(static_cast<size_t>(grants), offers.size() - 1));

    addStepContent->SetActive(true);
    // The extra moves are left out at first; ShowExtraSteps puts the sum here after they have
    // flown in.
    txtAddStepCount->SetText(Format("+{0}", IsRace() ? matchScene->level->limit : currentOffer->stepCount));
    txtUnit->SetText(GameEntry::Localization()->Get(IsRace() ? "90933" : "90931"));
    txtCostDiamond->SetText(std::to_string(currentOffer->diamondCount));
    ShowBoosters();
    ShowMissingGoals();
}

void MatchGameAddStepDialog::ShowMissingGoals()
{
    missingGoals->DestroyChildren();
    if (matchScene && matchScene->gameUi) {
        for (auto* goal : matchScene->gameUi->goalUi->Elements()) {
            // Goals already met are left out, so the list holds only what still has to be
            // collected.
            if (goal->currentCandyGoal->IsComplete(matchScene->gameState) || goal->GetSurplusAmount() == 0) continue;
            auto missing = missingGoal->Instantiate<MatchGame::UI::GoalUiElement>(*missingGoals);
            missing->Fill(goal->currentCandyGoal, matchScene->currentSelectLevel);
            missing->UpdateGoal(matchScene->gameState, false);
        }
    }
    missingGoals->SetActive(missingGoals->ChildCount() > 0);
}

void MatchGameAddStepDialog::ShowBoosters()
{
    auto& rewards = currentOffer->rewards;
    objRewardBooster->SetActive(!rewards.empty());
    for (auto& picture : boughtBooster) picture->Owner().SetActive(!rewards.empty());
    for (size_t i = 0; i < std::min(rewards.size(), rewardBooster.size()); ++i) {
        // The sprites lie in the order of the enumerators from BoardHorizontalBomb on, which has
        // index 0. Reordering either one would show wrong pictures or make at() throw.
        int sprite = static_cast<int>(rewards[i]) - static_cast<int>(BoosterType::BoardHorizontalBomb);
        for (auto& pictures : {rewardBooster, boughtBooster})
            pictures[i]->SetSprite(boosterSprites.at(static_cast<size_t>(sprite)));
    }
}

// The extra moves pop up and are added to the others.
Routine MatchGameAddStepDialog::ShowExtraSteps()
{
    isAnimating = true;
    txtExtraAddStepCount->SetText(Format("+{0}", GetExtraAddStepCount()));
    co_await Seconds(0.5);
    Tween flight = PopAndFly(*imgExtraAddStepCount, transStep->Position());
    co_await Seconds(0.1);
    // From here the close button works again, although the extra moves may still be on their way.
    isAnimating = false;
    co_await Until([flight] { return !flight.IsRunning(); });
    ScaleTo(*transStep, 1.2f, 0.1f).Ease(Ease::Linear).Loops(2, LoopKind::Yoyo);
    addStepEffect->SetActive(true);
    txtAddStepCount->SetText(Format("+{0}", MovesOnOffer()));
    ShowPrice();
}

// Comes directly from OnOpen when there are no extra moves, otherwise at the end of
// ShowExtraSteps, so the price never appears before the final number of moves.
void MatchGameAddStepDialog::ShowPrice()
{
    price->SetActive(true);
    StartRoutine(ShowAdvert());
}

// How many adverts may be watched in one play. It is more for players who can't pay.
static int AdOfferLimit()
{
    bool isEnglish = GameEntry::Localization()->CurrentLanguage() == app::Language::English;
    // With 1000 diamonds a player in English gets one advert, in another language three, unless
    // HasOldVip holds.
    bool canPay = Player().DiamondCount >= (isEnglish ? 900 : 1800);
    return canPay || GlobalVipDataManager::Instance().HasOldVip() ? 1 : 3;
}

Routine MatchGameAddStepDialog::ShowAdvert()
{
    if (!matchScene || matchScene->Play()->MoreStepUseAdIndex >= AdOfferLimit()) co_return;
    constexpr float bannerHeight = 50;
    friendsOffer->Rect()->SetPosition({0, matchScene->hasRoomForBanner ? bannerHeight : 0});
    co_await Seconds(0.3);
    guidePerson->SetActive(true);
    co_await Seconds(0.1);
    adBubble->SetLocalScale(0.0f);
    adBubble->SetActive(true);
    ScaleTo(*adBubble, 1, 0.25f).Ease(Ease::OutBack);
}

// --- One purchase at a time, paid when the diamonds have arrived

void MatchGameAddStepDialog::ClickDiamondGet()
{
    MatchGame::Common::SoundManager::Instance().PlaySound("Button");
    // Without enough diamonds the shop opens first, and its CloseAction tests the balance again,
    // since the player may have left without buying.
    if (Price{currentOffer->diamondCount}.IsCovered()) return FlyDiamonds();

    ShopDialog::Data shop;
    shop.SourceType = 7;
    shop.PurchaseSuccessDialogEnterMutexQueue = false;
    shop.CloseAction = Bind(this, [this, dialog = Lease<MatchGameAddStepDialog>(this)] {
        // The dialog may be gone when the shop closes, so the lease is tested before any member is
        // touched.
        if (dialog && Price{currentOffer->diamondCount}.IsCovered()) FlyDiamonds();
    });
    UIExtension::OpenUIForm(UIFormType::ShopDialog, shop);
}

void MatchGameAddStepDialog::FlyDiamonds()
{
    auto opening = Form().get(); // no sale if the dialog has closed when the diamonds arrive
    PayOnTheWay({currentOffer->diamondCount}, diamondIcon, diamondTransform,
                Bind(opening, [this] { GrantWhatIsPaid(); }));
}

void MatchGameAddStepDialog::GrantWhatIsPaid()
{
    LevelPlayStats::Current().diamondsSpent += currentOffer->diamondCount;
    AnalyticsRecorder::RecordDiamondUse("extra_step", currentOffer->diamondCount);
    GrantAddSteps(currentOffer->rewards, false);
}

void MatchGameAddStepDialog::ClickAdGet()
{
    auto rewarded = [dialog = Lease<MatchGameAddStepDialog>(this)] {
        // An advert brings the moves without the boosters, even if the current offer includes
        // some.
        if (dialog) dialog->GrantAddSteps({}, true);
    };
    BusinessManager::Instance().ShowRewardedAD("tu_level_add_step_r", Bind(this, rewarded));
}

void MatchGameAddStepDialog::GrantAddSteps(const std::vector<BoosterType>& boosters, bool forAdvert)
{
    // Worked out now and captured by value below, because the dialog is closed before the level
    // goes on.
    int moves = MovesOnOffer();
    UIExtension::CloseUIForm(*this);
    ProxyManager::userProxy()->SetAddStepCount();
    auto& stats = LevelPlayStats::Current();
    ++(forAdvert ? stats.extraMovesForAdverts : stats.extraMovesForDiamonds);
    if (!matchScene) return;

    // ShowOffer adds up both counters, so this grant moves the next offer up a row; ShowAdvert
    // compares the advert counter with its limit.
    ++(forAdvert ? matchScene->Play()->MoreStepUseAdIndex : matchScene->Play()->MoreStepUseDiamondGoodIndex);
    if (matchScene->gameUi) matchScene->gameUi->PlayDog(DogState::gaoxing);
    auto goOn = [level = matchScene, moves, forAdvert] {
        level->Continue(moves);
        if (forAdvert && level->gameUi) level->gameUi->ShowAddSliverAnim();
        EventCenter::Instance().Dispatch(EventNames::UpdateGamePage);
    };
    // The level continues in goOn, which is bound to the play and not to this dialog, as the
    // dialog has just been closed.
    matchScene->PlayAddStepsAndBoosterAnimation(boosters, moves, Bind(matchScene->Play(), goOn), true);
}

// --- Giving up

void MatchGameAddStepDialog::OnCloseClick()
{
    // While the extra moves pop up, for about 0.6 seconds, a click must not skip past the offer.
    if (isAnimating) return;
    // True means that a loss is now on the screen in place of the offer, which is repeated in
    // small; the dialog closes only on a click that finds none.
    if (retainContinuePanel->TryRetainContinue()) {
        ShowWhatIsBought();
        return;
    }
    UIExtension::CloseUIForm(*this);
    CoinRushManager::Instance().CheckFailShowDialog(Bind(this, &MatchGameAddStepDialog::GiveUp));
}

// Shows the moves that the player can buy in place of the goals that are missing.
void MatchGameAddStepDialog::ShowWhatIsBought()
{
    addStepContent->SetActive(false);
    missingGoals->SetActive(false);
    // The unit is copied from the label that ShowOffer filled, so it fits moves and seconds alike.
    txtBought->SetText(Format("+{0} {1}", MovesOnOffer(), txtUnit->GetText()));
    bought->SetActive(true);
}

void MatchGameAddStepDialog::GiveUp()
{
    data.onClose();
    int level = PuzzleMatchManager::CurrentLevel() - 1, chapter = Player().ChapterID;
    constexpr int failsBetweenAdverts = 3;
    auto& adverts = InterstitialAdController::Instance();
    // With 2 failures counted no advert is asked for, with 3 one is; the check of the config
    // follows in both cases.
    if (ProxyManager::InterAdProxy()->Model().failCountSinceInterAd >= failsBetweenAdverts)
        adverts.CheckShowInterAd(level, chapter, "tu_inter_victory_return_i");
    adverts.CheckInterAdConfig(level, chapter);
}

} // namespace NerioGame
