/*
 * Asks for the guides, gifts, offers and event dialogs that are due when the player reaches home,
 * depending on the scene before. `Open` hands `Begin` to the purchase manager; `Begin` may put up
 * a dialog of its own, which leads on through `GoOnAfterDialog`, or else goes straight to
 * `HandleDialogShow`. That sets the three arrival flags which the checks in `RunPass` read, so it
 * has to come first. Several checks clear a flag or raise a stored counter as they ask, so the
 * order of the conditions inside them matters too.
 */
#include "game/home/popups/home_popups.h"

#include "app/settings.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_dlg_panel.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_dialog.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/hud/boosters/introduce_dialog.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/way.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/home_events.h"
#include "game/services/daily_counter.h"
#include "game/shop/ads/att_guide_dialog.h"
#include "game/shop/ads/att_manager.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/ads/oops_manage.h"
#include "game/shop/ads/oops_reward_dialog.h"
#include "game/shop/store/discount_store_dialog.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

using Form = UIFormType;
using SceneKey = Constant::Config;

static int CurrentLevel()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel();
}

void HomePopups::Open(int previousSceneId)
{
    if (UITesting::IsOn()) return;
    PreviousSceneId = previousSceneId;
    HomePage::GoOn();

    if (CameFrom(SceneKey::ChapterFinishScene)) return; // the chapter's reward and the next story follow at once
    IAPManager::Instance().ShowArrived(Bind(this, &HomePopups::Begin));
}

void HomePopups::Begin()
{
    CheckSilverVipGuide();
    // After the reward dialog the pass goes on in `HandleDialogShow`, not here, so the question
    // about tracking is left for a later visit.
    if (ShowOopsReward()) return;
    bool asksToTrack = AbExperimentManager::Instance().GetAttGuideGroup() == 1 && !ATTManager::HasShownGuide();
    ATTGuideDialogData asking{Bind(this, &HomePopups::GoOnAfterDialog)};
    // If the form can't be opened, nobody would call back, so the pass runs at once.
    if (!asksToTrack || !UIExtension::OpenUIForm(Form::ATTGuideDialog, asking)) HandleDialogShow();
}

bool HomePopups::CameFrom(std::string_view sceneKey) const
{
    return PreviousSceneId == GameEntry::Config()->GetInt(sceneKey);
}

// Explains the silver club, until the player has taken the first silver coins.
void HomePopups::CheckSilverVipGuide() const
{
    auto& vip = GlobalVipDataManager::Instance();
    if (CameFrom(SceneKey::StoryScene) && vip.Enable() && StoryLineManager::Instance().IsFifthStoryPart() &&
        !vip.HasFirstSliverCoins())
        UIExtension::OpenUIForm(Form::SliverVipGuideDialog);
}

// Pays for an advert during which the game ended. True: a dialog says so, and the other pop-ups follow when it closes.
bool HomePopups::ShowOopsReward()
{
    std::string advert = OopsManage::CanOpenOops() ? OopsManage::GetOopsKey() : "";
    if (advert.empty()) return false;
    int coins = OopsManage::GetOopsRewardCount();
    OopsManage::Forget();
    if (coins == 0) return false; // this advert promised no coins, and nothing else can be paid later
    bool hasDialog = AbExperimentManager::Instance().GetAdCrashOptimizationGroup() == 2;
    if (hasDialog) {
        OopsRewardDialogData data{Bind(this, &HomePopups::GoOnAfterDialog)};
        // Without a value the form didn't open, and `Begin` has to carry on by itself. The coins
        // are added either way; the group only decides about the dialog.
        hasDialog = UIExtension::OpenUIForm(Form::OppsRewardDialog, data).has_value();
        AnalyticsRecorder::RecordMainPageAdTag(advert);
    }
    ProxyManager::userProxy()->AddCoin(coins, true);
    return hasDialog;
}

// As on arrival, a `Way` holds the dialogs back until all that is due has been asked for: a guide may have to come
// first.
void HomePopups::GoOnAfterDialog()
{
    Way way;
    HandleDialogShow();
}

void HomePopups::HandleDialogShow()
{
    // Despite its name, this flag says that the previous scene was `DressUpScene`.
    isFromStart = CameFrom(SceneKey::DressUpScene);
    isFromLevel = CameFrom(SceneKey::CandyScene);
    // Read and cleared in one step, so that the next arrival isn't taken for one from the wardrobe
    // as well.
    isFromWardrobe = std::exchange(WardrobeManager::Instance().fromWardrobe, false);
    RunPass();
}

void HomePopups::RunPass()
{
    auto& wardrobe = WardrobeExperimentManager::Instance();
    auto& adverts = InterstitialAdController::Instance();
    CheckHomeGuides();
    if (adverts.pendingInterAdGuide) adverts.ShowInterAdGuide("");
    wardrobe.UnlockCharactersOfPassedChapters();
    // True ends the pass here: none of the checks below runs on this arrival.
    if (wardrobe.TryShowWardrobeTrial()) return;
    CheckNewCharacter();
    MatchGame::UI::IntroduceDialog::OpenForLevel(CurrentLevel());
    CheckSilverVip();
    CheckPiggyBank();
    CheckOffers();
    // The answer is needed twice: `Kill` must come before `CheckNewPlayerGift`, while the dialog
    // itself is asked for further down, in `CheckEndlessTreasure`.
    bool bringsDrawers = EndlessTreasureManager::Instance().CheckDayFirstOpen();
    if (bringsDrawers) NewPlayerGiftManager::Instance().Kill(); // the drawers are shown in place of the welcome gift
    CheckNewPlayerGift();
    CheckGoldVipGuide();
    GlobalVipDataManager::Instance().CheckShowCrystalGift(true);
    adverts.CheckShowAdSaleDialog();
    CorvelleSeasonManager::Instance().CheckShowAlertDialog();
    CheckEndlessTreasure(bringsDrawers);
    CheckCollection();
    // Win streak and coin rush need an arrival from `DressUpScene` or from a level; for others the
    // pass ends here.
    if (!isFromStart && !isFromLevel) return;
    CheckWinStreak();
    if (!isFromWardrobe) CoinRushManager::Instance().CheckShowStartDialog(PreviousSceneId);
}

// --- What is asked for, in the order in which it shows

void HomePopups::CheckHomeGuides()
{
    using Guide = NewPlayerGuideUI;
    auto player = ProxyManager::userProxy();
    auto standsAt = [&](int32_t step) {
        return player->CheckNewUserGuideStatus(step, UserModel::Dimen1, UserModel::Dimen2);
    };
    // At most one of these three guides opens. The second needs at least 100 coins; with 99 the
    // chain moves on to the third test.
    if (standsAt(UserModel::TastBtnClick))
        Guide::ShowTaskGuide1();
    else if (standsAt(UserModel::TaskBtnClick2) && player->Model().CoinCount > 99)
        Guide::ShowTaskGuide2();
    else if (standsAt(UserModel::MatchGameEntry1)) // the game was closed after the first task
        Guide::ShowThreeMatchGuide1();

    auto character = player->GetCurrentDRCharacter();
    if (standsAt(UserModel::Completed) && character && character->IsHuman == 0)
        Guide::CloseGuide(UserModel::Completed, UserModel::Dimen1, UserModel::Dimen2, false);

    auto& collection = TileCollectManager::Instance();
    // The flag is set before the guide is shown, so the next arrival returns here. While no
    // collection is enabled it stays untouched, and the guide is still to come.
    if (!collection.IsCollectEnable() || collection.TileCollectNewGuide()) return;
    collection.SetTileCollectNewGuide(true);
    Guide::ShowCollectGuide();
}

void HomePopups::CheckNewCharacter()
{
    constexpr int firstId = 2001;
    auto& wardrobe = WardrobeExperimentManager::Instance();
    int part = StoryLineManager::GetStoryLineIndex(ProxyManager::userProxy()->Model().ChapterID);
    // The part is tested first: in an even one the exchange isn't reached, and the pending unlock
    // waits for an odd one. A negative odd index leaves -1 and is turned away too.
    if (part % 2 != 1 || !std::exchange(wardrobe.HasPendingCharacterUnlock, false)) return;
    // The dialog gets a number counted from 1: character 2001 becomes 1, 2004 becomes 4.
    WardrobeCharacterUnlockDialogData data{wardrobe.PendingUnlockCharacterId - firstId + 1};
    UIExtension::OpenUIForm(Form::WardrobeCharacterUnlockDialog, data);
}

void HomePopups::CheckSilverVip() const
{
    if (isFromLevel && GlobalVipDataManager::Instance().CanActiviteSliver())
        UIExtension::OpenUIForm(Form::GlobalVIPClubDialog, GlobalVipClubOpenData{"can_activite_sliver"});
}

void HomePopups::CheckPiggyBank() const
{
    constexpr int firstLevel = 15;
    constexpr std::string_view hasShown = "hasShowPiggyBankPopup";
    auto& piggy = PiggyBankManager::Instance();
    if (!piggy.Enable() || isFromWardrobe) return;
    // The chain opens at most one dialog. The introduction comes at level 15 exactly, and its flag
    // is stored before it opens. `afterFull` is only cleared when the player returns from a level
    // and the introduction hasn't taken this turn; otherwise it keeps its value for a later
    // arrival.
    if (CurrentLevel() == firstLevel && !GameEntry::Setting()->GetBool(hasShown)) {
        GameEntry::Setting()->SetBool(hasShown, true);
        UIExtension::OpenUIForm(Form::PiggyBankDialog);
    } else if (isFromLevel && std::exchange(piggy.afterFull, false)) {
        UIExtension::OpenUIForm(Form::PiggyBankDialog);
    } else if ((isFromStart || isFromLevel) && piggy.CheckAndShowPopupLastBuyTips()) {
        UIExtension::OpenUIForm(Form::PiggyBankDialog,
                                PiggyBankDialogData{std::string(PiggyBankDialogData::lastBuyTips)});
    } else if (isFromStart && piggy.CanAutoPopup()) {
        UIExtension::OpenUIForm(Form::PiggyBankDialog);
    }
}

// The pack of the week, or else the store of limited offers: once a day
void HomePopups::CheckOffers() const
{
    constexpr int fromLevel = 19, byItself = 5;
    const DailyCounter shown{"kHomeOffer", false, false};
    bool comesAgain = isFromStart && !isFromWardrobe && shown.GetTodayTimes() == 0;
    // The first offer comes whichever way the player arrives, from level 19 on. Once `HasShown` is
    // true, another needs an arrival from `DressUpScene`, not by way of the wardrobe, on a day
    // that has had none.
    if (CurrentLevel() < fromLevel || (DiscountStoreDialog::HasShown() && !comesAgain)) return;
    auto& themes = VibeThemeManager::Instance();
    if (themes.ShowIconId() != -1)
        UIExtension::OpenUIForm(Form::VibeThemePackDialog,
                                VibeThemePackOpenData{themes.GetId(), byItself, themes.GetPos(), {}});
    else if (!ShopManager::Instance().GetAvailableLimitedProducts().empty())
        UIExtension::OpenUIForm(Form::DiscountStoreDialog, DiscountStoreDialog::Data{byItself, 0});
    else
        return;
    // Reached only when there was something to offer; the return above leaves today's turn unused.
    DiscountStoreDialog::MarkShown();
    shown.AddToday();
}

void HomePopups::CheckNewPlayerGift() const
{
    constexpr int fromLevel = 10, byItself = 2;
    auto& gift = NewPlayerGiftManager::Instance();
    if (CurrentLevel() < fromLevel) return;
    // The first pop-up also starts the countdown and may come on any arrival; later ones need time
    // left on it.
    if (!gift.HasShownNewPlayerGiftEntrance())
        gift.ShowPopupAndStartCountDown();
    else if (isFromStart && !isFromWardrobe && gift.CurrentCd() > 0)
        gift.ShowPopup(byItself);
}

void HomePopups::CheckGoldVipGuide() const
{
    auto& vip = GlobalVipDataManager::Instance();
    // A number of showings, not a moment. It is raised before the guide opens, and the guide stays
    // away once it reaches `AUTO_POPUP_LIMIT_COUNT`.
    int shown = vip.enter_game_auto_popup_time();
    if (!vip.Enable() || vip.HasOldVip() || vip.hasNewVip || !isFromStart || isFromWardrobe) return;
    if (CurrentLevel() <= vip.AUTO_POPUP_LIMIT_LEVEL || shown >= vip.AUTO_POPUP_LIMIT_COUNT) return;
    vip.set_enter_game_auto_popup_time(shown + 1);
    UIExtension::OpenUIForm(Form::GoldVIPGuideDialog);
}

void HomePopups::CheckEndlessTreasure(bool isFirstToday) const
{
    auto& treasure = EndlessTreasureManager::Instance();
    if (isFirstToday) UIExtension::OpenUIForm(Form::EndlessTreasureDialog);
    // `CheckDayFinshLevelFirst` comes last, so it isn't asked after a level that finds no free
    // reward waiting.
    if (isFromLevel && treasure.HasFreeReward() && treasure.CheckDayFinshLevelFirst())
        UIExtension::OpenUIForm(Form::EndlessTreasureDialog);
}

// The end of a collection may be shown when the next one has begun already.
void HomePopups::CheckCollection()
{
    auto& collection = TileCollectManager::Instance();
    bool isNew = std::exchange(collection.NewPhase, false), hasNext = collection.IsCollectEnable();
    Action<> begin = [] { UIExtension::OpenUIForm(Form::LuckyGatheringDialog); };
    // If a next collection runs already, the state becomes 1 and `begin` goes along with the
    // closing dialog instead of opening beside it; else the state is 0 and the action is empty.
    // `NewPhase` has been cleared by now in either case, so it won't bring `begin` again on the
    // next arrival.
    if (collection.TileCollectOver()) {
        collection.TileOverState(hasNext ? 1 : 0);
        UIExtension::OpenUIForm(Form::LuckyGatheringOverDialog,
                                LuckyGatheringOverDialogData{hasNext ? begin : Action<>()});
    } else if (isNew) {
        begin();
    }
}

void HomePopups::CheckWinStreak()
{
    auto& streak = StreakWinManager::Instance();
    streak.CheckShowPreviewDlg();
    // Only defined here: the ladder opens further down or after the retry dialog, and
    // `CheckEndAndStart` waits until the ladder calls back. `hideWinStreak` is read at that
    // moment, not when the ladder opens.
    auto showLadder = [this] {
        auto goOn = [this] { StreakWinManager::Instance().CheckEndAndStart(hideWinStreak); };
        UIExtension::OpenUIForm(Form::StreakWinDialog, StreakWinDialogOpenData{Bind(this, goOn)});
    };
    // Exactly one way is taken. After a failure the retry dialog comes first and gets the ladder
    // as its follow-up; a waiting reward brings the ladder directly; otherwise the streak's end or
    // start is checked at once, with no action for the button.
    if (streak.IsAfterFail())
        streak.CheckShowRetryDialog(Bind(this, showLadder), false, {});
    else if (streak.CheckHasRewardCanGet())
        showLadder();
    else
        streak.CheckEndAndStart({});
}

} // namespace NerioGame
