/*
 * Turns a form type and a short word from the caller into the data that a screen opens with.
 * OpeningDataOf, at the end, picks one static helper or builds a small record on the spot, and
 * hands the result back as an Any. Several screens take little or nothing through that Any, so
 * their helpers write to shared state instead: the player's model, the managers and, in a running
 * level, the match scene. Those changes stay after the call, and a helper makes them before it
 * reads back values that depend on them. Words that a helper doesn't know mostly fall back to its
 * defaults.
 */
#include "opening_data.h"

#include <algorithm>

#include "engine/core/text.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/charm/character_charm_dialog.h"
#include "game/dressup/charm/charm_reward_dialog.h"
#include "game/dressup/tasks/task_feedback.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog_data.h"
#include "game/events/coin_rush/coin_rush_data.h"
#include "game/events/lucky_chest/level_success_pending_item.h"
#include "game/events/lucky_spin/lucky_spin_dialog.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/events/new_player_gift/new_player_gift_dialog.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_dlg_panel.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_over_dialog.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/tasks/not_enough_coin_dialog.h"
#include "game/levels/level_goal_dialog_data.h"
#include "game/match3/dialogs/goal/first_hard_level_tip_data.h"
#include "game/match3/dialogs/lost/exit_game_dialog_data.h"
#include "game/match3/dialogs/lost/match_scene_record.h"
#include "game/match3/dialogs/success/level_success_dialog_data.h"
#include "game/match3/dialogs/wins_in_a_row/level_goal_record.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/boosters/buy_booster_dialog_data.h"
#include "game/match3/hud/events/activity_reward_dialog.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/item_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/settings/account/login_fail_dialog.h"
#include "game/settings/account/login_replace_user_data_dialog.h"
#include "game/shop/rewards/common_reward_dialog.h"
#include "game/shop/shortage/get_life_dialog.h"
#include "game/shop/shortage/iap_task_unlock_dialog.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/story/directory/buy_new_story_dialog.h"
#include "game/story/directory/coming_soon.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/story/gift/custom_gift_data.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/ui/reward_data.h"

using namespace NerioGame;
using engine::Any;
using MatchGame::Common::BoosterType;
using MatchGame::Common::PuzzleMatchManager;

// Above each function stands what `about` may say for its screen.

// A won level that pays coins and 3 diamonds. "coins": no diamonds; "bonus": a bonus level; "collected": the level has
// also brought pieces of the tile collection (with --over level).
static LevelSuccessDialogData Won(const std::string& about)
{
    LevelSuccessDialogData data;
    // The current level is already the one after the win, so the won level is one less. With 31 as
    // the current level, level 30 is shown and pays 50 money; with 30, level 29 is shown and pays
    // none.
    data.levelNum = PuzzleMatchManager::CurrentLevel() - 1;
    data.bonusLevel = about == "bonus";
    data.RewardCoinCount = data.bonusLevel ? 150 : 200;
    data.RewardDiamondCount = 0;
    data.RewardMoneyCount = data.levelNum < 30 ? 0 : 50;
    // The three diamonds come only with an empty word, so "collected" goes without them just as
    // "bonus" does.
    data.extraRewardDiamondCount = about.empty() ? 3 : 0;
    // The nine pieces go into the icon manager, not into the data. Where Instance() gives nothing,
    // the count is left out and the screen still gets its other rewards.
    if (auto icons = MatchFloatingIconManager::Instance(); icons && about == "collected") icons->CollectCount = 9;
    data.events = LevelEventGains::TakeIn(data.levelNum, data.bonusLevel);
    return data;
}

// "2": how many times more moves were bought before, with --over level
static MatchSceneRecord AddSteps(const std::string& about)
{
    auto scene = MatchGame::Scenes::MatchGameScene::Instance();
    // The number is written straight into the running game, and the record that is returned stays
    // empty. Without a match scene the word has no effect.
    if (scene) engine::ReadNumber(about, scene->Play()->MoreStepUseDiamondGoodIndex);
    return {};
}

// The booster's number, such as "4" for the magic wand
static BoosterType Booster(const std::string& about)
{
    // With no number in the word, type 0 is what gets cast.
    int32_t type = 0;
    engine::ReadNumber(about, type);
    return static_cast<BoosterType>(type);
}

// Brings the player to the level that unlocks the wardrobe and lengthens the story line at its
// front. Each call adds five more entries, so it should run once for a screen.
static void OpenWardrobe()
{
    auto& player = ProxyManager::userProxy()->Model();
    PuzzleMatchManager::SetCurrentLevel(WardrobeExperimentManager::WardrobeUnlockLevel);
    // The count comes first here: five entries of 0 are inserted, so {1, 2, 3} becomes {0, 0, 0,
    // 0, 0, 1, 2, 3}.
    player.StoryLineConfig.insert(player.StoryLineConfig.begin(), 5, 0);
}

// "clothes": the chapter also brings clothes for the wardrobe.
static engine::Vec3 GiftBoxPlace(const std::string& about)
{
    auto player = ProxyManager::userProxy();
    if (about == "clothes") {
        OpenWardrobe();
        player->Model().FinishTaskIDs = {1, 2, 3};
        // The first skin of each task stands in for the player's choice. A skin id without a row
        // in DRSkins is passed over.
        for (auto task : GameEntry::DataTable()->Get<DRTasks>().Rows()) {
            auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(task->SkinsArr.front());
            if (skin) player->SetSkinPath(1, skin->SceneType, skin->Type, skin->SkinPath);
        }
    }
    // The place is the same for all words; "clothes" works only through the player's model.
    return {};
}

// "300": Mila's charm. The rewards of all levels that she has reached, but for the last two, were taken.
static CharacterCharmDialogData Charming(const std::string& about)
{
    constexpr int32_t mila = 2001;
    int32_t charm = 0;
    // As in the other helpers, the value set beforehand is the default, which relies on ReadNumber
    // leaving it alone when the word holds no number.
    engine::ReadNumber(about, charm);
    auto& wardrobe = WardrobeManager::Instance();
    // The list is replaced, not extended, so Mila is the only one unlocked.
    ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {mila};
    wardrobe.AddTempCharm(mila, charm);
    // The charm has to be added before this loop, since the loop asks for the level it leads to.
    // At level 4 the rewards of levels 0, 1 and 2 are recorded, and 3 and 4 stay open. At level 0
    // or 1 nothing is recorded.
    for (int32_t level = 0; level + 1 < wardrobe.CharmLevel(mila).level; ++level)
        wardrobe.RecordCharmReward(mila, level);
    return {mila};
}

// "4": the id of the reward's row
static CharmRewardDialogData CharmReward(const std::string& about)
{
    int32_t id = 4;
    engine::ReadNumber(about, id);
    return {GameEntry::DataTable()->Get<DRCharmReward>().Find(id)};
}

// A full wardrobe, in which every third piece is owned. "Juna": hers instead of Mila's; "new": with the guide for new
// players.
static int32_t FillWardrobe(const std::string& about)
{
    OpenWardrobe();
    auto player = ProxyManager::userProxy();
    player->AddCoin(5000, false);
    player->AddDiamond(1200, false);
    player->AddMoney(900, false);
    auto& wardrobe = WardrobeManager::Instance();
    // Both are unlocked whatever the word is, since "Juna" only changes which of them is shown.
    for (int32_t woman : {2001, 2002}) wardrobe.UnlockCharacters(woman);
    int count = 0;
    // The count is raised before the test, so the 3rd, 6th and 9th rows are owned, in the order of
    // the table. The other rows are still passed to the manager, with the state None.
    for (auto part : GameEntry::DataTable()->Get<DRWardrobe>().Rows())
        wardrobe.UnlockPart({part->Id}, ++count % 3 == 0 ? UnlockPartState::Own : UnlockPartState::None);
    auto guide = ProxyManager::WardrobeOneProxy();
    // Without "new" the guide is moved to a step and then finished, so that it doesn't cover the
    // wardrobe.
    if (about != "new") {
        guide->SetGuideStep(UserModel::Wardro5);
        guide->GuideFinish();
    }
    if (about == "Juna") wardrobe.ShowCharcterId = 2002;
    // The id is the opening data as well as the manager's own state, so both name the same woman.
    // For words other than "Juna" it is whatever the manager already held.
    return wardrobe.ShowCharcterId;
}

// "4": the chapter that the player has reached; "+4": this chapter is done, and the next one unlocks.
static StoryDirOpenData Stories(const std::string& about)
{
    int32_t chapter = 1;
    // The plus sign is only a mark and is cut off before the number is read: "+4" is read as "4".
    // An empty word leaves chapter 1.
    engine::ReadNumber(about.starts_with('+') ? about.substr(1) : about, chapter);
    auto& player = ProxyManager::userProxy()->Model();
    player.ChapterID = chapter;
    // The history is the story line up to, but without, the next chapter. For chapter 4 in {1, 2,
    // 3, 4, 5} it becomes {1, 2, 3, 4}. If the next chapter isn't in the story line, find gives
    // its end and the whole line is taken.
    player.StroyLineHistroy.assign(player.StoryLineConfig.begin(),
                                   std::ranges::find(player.StoryLineConfig, chapter + 1));
    // "4" and "+4" leave the same model behind; only this origin tells the screen which of them it
    // was.
    return {about.starts_with('+') ? StoryDirOpenData::FromTask : StoryDirOpenData::FromBottomBar};
}

// "3:1000,5:3": the rewards, or some of each kind by default; "email": the reward for an e-mail address
static PurchaseSuccessData Gifts(const std::string& about)
{
    PurchaseSuccessData data;
    data.Type =
        about == "email" ? PurchaseSuccessData::ShowType::EmailReward : PurchaseSuccessData::ShowType::Congratulation;
    // Each pair is a reward's id and its number, so "3:1000" is 1000 of item 3. "email" is tested
    // first and so never reaches the parser as text. When the parser gives no value, the list is
    // empty instead.
    data.RewardItems = ItemManager::Instance()
                           .HandleRewardStr(about == "email" ? "101:1800"
                                            : about.empty()  ? "2:300,3:1000,101:1800,4:2,5:3,8:1,12:1,10:2"
                                                             : about)
                           .value_or(std::vector<RewardItem>());
    return data;
}

// Takes the same words as Gifts and keeps only its items. The show type is dropped, so "email"
// changes the list but not the kind of screen.
static CommonRewardsData GiftsInRows(const std::string& about)
{
    CommonRewardsData data;
    data.ItemDatas = Gifts(about).RewardItems;
    data.Options =
        CommonRewardsOptions::GlowEffect | CommonRewardsOptions::ParticalBg | CommonRewardsOptions::TrailAnimation;
    return data;
}

// "2": how many lives are left; "endless": they have no end for a time.
static GetLifeDialog::Data Lives(const std::string& about)
{
    int32_t lives = 5;
    engine::ReadNumber(about, lives);
    auto player = ProxyManager::userProxy();
    // AddLive takes a difference, which may be negative: with 5 lives in the model and "2" asked
    // for, it is called with -3.
    player->AddLive(lives - player->Model().LiveCount);
    // "endless" holds no number, so the lives have been brought to the default of 5 by now.
    if (about == "endless") EnergyCDManager::Instance().StartLifeNotConsumeCountDown(600);
    return {};
}

// "2 40": the second season, with 40 crowns. "2 40 pass": the player has the pass; "2 40 win": three of the crowns are
// new; "2 0 new": the player sees the ladder for the first time.
static SeasonOpenData Season(const std::string& about)
{
    // The first two words are read by position and the last by its ending, so at most one of
    // "win", "pass" and "new" can apply. Missing numbers leave the first season and 14 crowns.
    auto words = engine::Split(about, ' ');
    int32_t cycle = 1, crowns = 14;
    if (!words.empty()) engine::ReadNumber(words[0], cycle);
    if (words.size() > 1) engine::ReadNumber(words[1], crowns);
    CorvelleSeasonManager::SetCurrentCycleCount(cycle);
    auto& season = CorvelleSeasonManager::Instance();
    bool isWin = about.ends_with("win");
    // For "2 40 win" the season is set to 37 crowns here, and the other three follow once the data
    // is made.
    season.DirectSetCrownNum(crowns - (isWin ? 3 : 0));
    // The free rewards below the current grade are claimed, so at grade 3 those of 0, 1 and 2 are
    // gone and that of grade 3 is still open. The crowns must be set first, as the grade is asked
    // from the season.
    for (int32_t grade = 0; grade < season.CurrentGrade(); ++grade) season.ClaimFreeReward(grade);
    if (about.ends_with("pass")) season.OnPurchasePassSuccess();
    if (about.ends_with("new")) ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::CorvelleSeasonFirstReward);
    // This is a picture of the season before the three new crowns. Built after the next step, it
    // could already count them, and the screen would have no progress left to show.
    SeasonOpenData data{isWin, season.CurrentCrownInProgress(), season.TotalCrownInProgress(), season.CurrentGrade()};
    if (isWin) season.AddCrownIfDataOutOfDate(3);
    return data;
}

// Prepares a season whose pass is about to end, then gives the pass as the item to sell. The
// stored time has to be written before the manager is made anew.
static IAPSubscriptVipDialogData LastMinutes(const std::string& about)
{
    constexpr int left = 100; // s
    engine::Preferences::SetText(
        "CorvellePassStateData",
        engine::Format(R"({{"end_time":{0}}})", engine::WallClock::Local().UnixSeconds() + left));
    CorvelleSeasonManager::DestoryInstance(); // the next one reads what was stored
    // Called for what it does to the new manager; its data isn't needed here.
    Season(about);
    return {CorvelleSeasonManager::PassShopItem()};
}

// "silver" or "gold"; the Crown Club by default
static VipLevelData Club(const std::string& about)
{
    auto level = about == "silver" ? VipLevel::Sliver : about == "gold" ? VipLevel::Gold : VipLevel::CrownVIP;
    // The level's data is copied into the result, so the screen doesn't hold on to the manager's
    // own.
    return *GlobalVipDataManager::Instance().GetVipLevelData(level);
}

// "3": the stage of the race; "+3": after a won level, "-3": after a lost one
static CoinRushDialogData Race(const std::string& about)
{
    int32_t stage = 0;
    bool isWon = about.starts_with('+'), isLost = about.starts_with('-');
    // The sign tells how the level ended and is cut off before reading, or "-3" could be taken for
    // a negative stage. "-3" gives stage 3 with isLost set; "3" sets neither flag.
    engine::ReadNumber(about.substr(isWon || isLost ? 1 : 0), stage);
    return {stage, 34, 42, isWon, isLost, {}};
}

// Plays a streak through to its loss, so that the cost and the next box come from the manager and
// not from made-up numbers.
static StreakWinRetryOpenData LostStreak()
{
    constexpr int wins = 24;
    auto& streak = StreakWinManager::Instance();
    streak.GetLeftTime(); // begins the event
    streak.AddStreakWinCount(wins);
    // This has to come before the reset, while the streak still counts the 24 wins.
    streak.UpdateLastShowStreakWinCount();
    streak.ResetStreakWinCount();
    return {.DiamondCost = streak.RetryDiamondCost(), .NextBoxCount = streak.GetNextBoxLevel()};
}

// The same constant goes to the player's coins and to the screen, so the two agree.
static CoinRushWinData WonRace()
{
    constexpr int players = 17, share = 588;
    ProxyManager::userProxy()->AddCoin(share, false); // the player has got them before this screen opens
    return {players, share, {}};
}

// "50": the player's diamonds; by default there are enough for three spins.
static int Spins(const std::string& about)
{
    int32_t diamonds = 3 * LuckySpinManager::SPIN_COST_DIAMOND_COUNT;
    engine::ReadNumber(about, diamonds);
    ProxyManager::userProxy()->AddDiamond(diamonds, true);
    return LuckySpinDialog::fromEntry;
}

// "3:1000,101:7200": what is in the pack; by default, as in the first offer
static CustomGiftData StoryGift(const std::string& about)
{
    // The offer is built in the form in which the manager takes it from the server. The screen's
    // own data stays empty.
    StoryGiftConfigModel offer;
    offer.enable = true;
    offer.countdown = 43100;
    // The offer has no gift until emplace makes one; the reference then fills it in place.
    auto& gift = offer.gift.emplace();
    gift.purchase_id = "story.gift";
    // The discount fits the two prices below: 3.99 less a quarter is 2.9925, or about 2.99.
    gift.discount = 25;
    gift.max_purchase_num = 1;
    gift.original_price = 3.99;
    gift.real_price = 2.99;
    // The default is passed on as text because Gifts would fill in its own, longer list for an
    // empty word. The loop holds on to a member of a temporary, which keeps the whole temporary
    // alive until the loop ends.
    for (auto& item : Gifts(about.empty() ? "3:3000,101:7200,8:1" : about).RewardItems)
        gift.prizes.emplace_back(item.rewardID, item.rewardNum);
    StoryGiftManager::Instance().SyncServerData(offer);
    return {};
}

// The countdown lives in the manager, so it is started there and the data stays empty.
static NewPlayerGiftDialog::Data WelcomeGift()
{
    NewPlayerGiftManager::Instance().StartCountDown();
    return {};
}

// "160": how many pieces the level has brought to the collecting event, which is switched on for this.
static ActivityRewardDialogData Collected(const std::string& about)
{
    int32_t count = 65;
    engine::ReadNumber(about, count);
    // The experiment is decided before the event is started, and the pieces are added before the
    // total is taken below.
    AbExperimentManager::Instance().decided.gatherActivity = 0;
    auto& event = GatherItemActivityMgr::Instance();
    event.StartActivity();
    event.AddCollectNumInGame(count);
    ActivityRewardDialogData data{.Tasks = event.TakeCollectItemInCountTotal()};
    // The progress bar belongs to the level's interface, so it is only set while a match scene
    // exists.
    if (auto scene = MatchGame::Scenes::MatchGameScene::Instance()) {
        data.progress = scene->gameUi->CollectItemProgreeBar;
        data.progress->UpdateData(false);
    }
    return data;
}

// "3": the number of the week whose pack is shown
static VibeThemePackOpenData ThemePack(const std::string& about)
{
    int32_t week = 1;
    engine::ReadNumber(about, week);
    auto& themes = VibeThemeManager::Instance();
    // Weeks lie seven apart: week 1 passes 9, week 2 passes 16 and week 3 passes 23. The id and
    // the position are read only after this call, since they depend on it.
    themes.GmInfo(week * 7 + 2);
    return {themes.GetId(), 5, themes.GetPos(), {}};
}

// Each case fixes the type that the Any holds, so a new case has to return just the type that its
// screen takes out. Forms without a case get an empty Any.
Any OpeningDataOf(UIFormType form, const std::string& about)
{
    switch (form) {
    case UIFormType::LevelGoalDialog:
    case UIFormType::BonusLevelDialog: return LevelGoalDialogData{PuzzleMatchManager::CurrentLevel(), about, {}, {}};
    case UIFormType::LevelSuccessDialogExp: return Won(about);
    case UIFormType::FirstHardLevelTipDialog: return FirstHardLevelTipData{{}, about == "super" ? 2 : 1};
    case UIFormType::MatchGameAddStepDialog: return AddSteps(about);
    case UIFormType::QuitGameDialog: return ExitGameDialogData();
    case UIFormType::ConsecutiveSucsDetailDialog: return LevelGoalRecord();
    case UIFormType::BuyBoosterDialog: return MatchGame::UI::BuyBoosterDialogData{.boosterType = Booster(about)};
    // This screen takes the bare booster type, while the one above wants it inside a record.
    case UIFormType::IntroduceDialog: return Booster(about);
    case UIFormType::TaskFeedBack:
        return TaskFeedbackData{about.empty() ? "Clara sewed this. It's holding me up." : about};
    case UIFormType::ToBeContinueDialog: return ComingSoon::Record();
    case UIFormType::ChapterFinishRewardDialog:
    case UIFormType::ChapterFinishRewardDialogExp: return GiftBoxPlace(about);
    case UIFormType::LuckyChestBoxDialog: return LevelSuccessPendingItem();
    case UIFormType::LuckySpinDialog: return Spins(about);
    case UIFormType::WardrobeDialog: return FillWardrobe(about);
    case UIFormType::LoginFailDialog: return LoginFailData{about == "apple" ? 0 : 1};
    case UIFormType::LoginReplaceUserDataDialog: return LoginEngineRecord{148, 31250, {}, {}};
    case UIFormType::GlobalVIPClubDialog: return GlobalVipClubOpenData{about};
    case UIFormType::StoryCharacterDirSystemUI:
    case UIFormType::StoryDirSystemUI: return Stories(about);
    case UIFormType::BuyNewStoryDialog:
        return NewStoryData{1, {}, "Table for Two", "Theo has arranged a date.", "-1.0", 60};
    case UIFormType::CommonRewardDialog: return CommonRewardDialog::Data{about == "coins" ? 0 : 100, 250, {}, 0};
    case UIFormType::CommonRewardsDialog: return GiftsInRows(about);
    case UIFormType::PurchaseSuccessDialogExp: return Gifts(about);
    case UIFormType::VipSubscribeSuccessDialog: return Club(about);
    case UIFormType::RefillLiveDialog: return Lives(about);
    case UIFormType::IAPTaskUnlockDialogExp3: return IAPTaskUnlockDlgData();
    case UIFormType::StreakWinOverDialog: return StreakWinOverOpenData{17, {}};
    case UIFormType::StreakWinRetryDialog: return LostStreak();
    case UIFormType::NotEnoughCoinDialog: return NotEnoughCoinDlgData();
    case UIFormType::CharacterCharmDialog: return Charming(about);
    case UIFormType::CharmRewardDialog: return CharmReward(about);
    case UIFormType::WardrobeMoneyTipsDialog: return WardrobeMoneyTipsDialogData();
    // The women are numbered 1 and 2 here, not 2001 and 2002 as in the wardrobe. Any word but
    // "Mila" gives 2.
    case UIFormType::WardrobeCharacterUnlockDialog: return WardrobeCharacterUnlockDialogData{about == "Mila" ? 1 : 2};
    case UIFormType::CorvelleSeasonUI: return Season(about);
    case UIFormType::CorvelleSeasonRewardDialog:
        return SeasonRewardData{"Step 6", "And with the pass:", "", {{2, 200}, {3, 100}}, {{2, 300}, {3, 300}, {8, 1}}};
    case UIFormType::CorvelleSeasonOpenOverDialog:
        // The comma runs Season for its effect on the manager and drops its result; only the
        // record after it is returned. "2 40 over" sets the second season with 40 crowns and shows
        // its end.
        return Season(about), SeasonOpenOverData{!about.ends_with("over"), {}};
    case UIFormType::CorvelleSeasonAlertDialog: return LastMinutes(about);
    case UIFormType::PassFreeBonusRewardDialog:
        // Season comes first here too, so the rewards are read from the season that it has set.
        return Season(about), PassFreeBonusRewardData{CorvelleSeasonManager::Instance().PassRewards().at(5), {}};
    case UIFormType::PiggyBankDialog: return PiggyBankDialogData{about};
    case UIFormType::CoinRushDialog: return Race(about);
    case UIFormType::NewPlayerGiftDialog: return WelcomeGift();
    case UIFormType::CustomGiftDialog: return StoryGift(about);
    case UIFormType::ActivityRewardDialog: return Collected(about);
    case UIFormType::VibeThemePackDialog: return ThemePack(about);
    case UIFormType::CoinRushWinDialog: return WonRace();
    default: return {};
    }
}
