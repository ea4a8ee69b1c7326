/*
 * Plays through the win streak in the running game: the ladder that hands out boxes, the offer to
 * buy a lost streak back, and the dialogs that tell the end of a cycle. StartWith stores a record
 * and starts at home, so a test begins in the middle of a streak. From there wins, losses and
 * jumps of the clock change the streak, while other open dialogs delay what the game wants to
 * show. Most checks compare the player's wands, diamonds and win count before and after, because
 * gifts and prices must be booked exactly once.
 */
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/events/win_streak/streak_win_dialog.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/popups/home_popups.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/bought.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::MatchGameScene;

// The helpers reach the game through its singletons, so they are of use only after StartWith has
// started it.
struct WinStreakScreensTest : GameTest
{
    // At home, at level 60. A streak never falls below 3, 6, 10, 14 and 18 once it was there.
    void StartWith(StreakWinRecord record)
    {
        // The highest count of a cycle can't be below the present one, so a record that names only
        // the latter is completed here.
        record.CycleMaxCount = std::max(record.CycleMaxCount, record.CurWinCount);
        // One day is left, so a test ends the cycle by moving the clock by more than that.
        record.CycleEndTime = WallClock::UnixSeconds() + 86'400;
        Preferences::SetText("StreakWinData", WriteJson(record));
        PuzzleMatchManager::SetCurrentLevel(60);
        StartAtHome();
    }
    static StreakWinManager& Streak() { return StreakWinManager::Instance(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    // Empty while the offer isn't open, which is why the tests also use it as a condition.
    static Ref<StreakWinRetryDialog> Offer()
    {
        return UIExtension::Get<StreakWinRetryDialog>(UIFormType::StreakWinRetryDialog);
    }
    // Box 21 holds two wands.
    static int Wands() { return BoosterInventory::StoredCount(BoosterInventory::BoosterType::MagicWand); }
    // The half second lets whatever waits for the rewards to close come up.
    void CloseRewards()
    {
        UIExtension::CloseUIForm(UIFormType::CommonRewardsDialog);
        Run(0.5);
    }
};

TEST_F(WinStreakScreensTest, TheLadderRidesToTheStreakAndHandsOutItsBoxesOnce)
{
    // The box at 6 lies between the 3 already claimed and the present 7, so one gift is due.
    StartWith({.CurWinCount = 7, .ClaimedUpTo = 3, .LastShownCount = 4});
    bool hasClosed = false;
    int bombs = BoosterInventory::StoredCount(BoosterInventory::BoosterType::BoardVerticalBomb);
    // The first visit starts from the 4 that was shown last and rides up to 7. The second starts
    // at 7 and must not add another bomb.
    for (bool isFirst : {true, false}) {
        UIExtension::OpenUIForm(UIFormType::StreakWinDialog,
                                StreakWinDialogOpenData{Bind(this, [&] { hasClosed = true; })});
        Run(0.1);
        auto count = Element("StreakWinDialog/txtCurWinCount")->Get<Text>();
        EXPECT_EQ(count->GetText(), isFirst ? "4" : "7");
        Run(3);
        EXPECT_EQ(count->GetText(), "7");
        EXPECT_EQ(Streak().GetLastShowStreakWinCount(), 7);
        // The claim is noted up to the streak itself, not just up to the box at 6.
        EXPECT_EQ(Streak().GetHasGotRewardLevel(), 7);
        CloseRewards();
        EXPECT_EQ(BoosterInventory::StoredCount(BoosterInventory::BoosterType::BoardVerticalBomb), bombs + 1);
        UIExtension::Get<StreakWinDialog>(UIFormType::StreakWinDialog)->OnCloseClick();
        Run(0.5);
        // Clears the flag along with the check, so that the second round needs a call of its own.
        EXPECT_TRUE(std::exchange(hasClosed, false));
    }
}

// "Next" leads into the next level without a visit at home, where the box waits. Losing that level takes the streak
// back to before the box.
TEST_F(WinStreakScreensTest, ABoxIsHersThoughSheLosesTheNextLevel)
{
    // The next win makes 21, which is the box with the wands.
    StartWith({.CurWinCount = 20, .ClaimedUpTo = 18, .LastShownCount = 20});
    constexpr int noAdverts = 32; // this product removes adverts, and the dialogs about them
    BoughtBefore(noAdverts);
    // Has to come after StartWith, which sets level 60.
    PuzzleMatchManager::SetCurrentLevel(61); // a hard one leads on by way of a chest
    int wands = Wands();
    Tap("MainPageUI/3MatchBtn");
    // Used twice: from the button at home, and after "Next" in the success dialog. Both ways lead
    // through the goal dialog.
    auto play = [this] {
        RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
        Run(0.5);
        Tap("LevelGoalDialog/Panel/Button");
        RunUntil([] { return MatchGameScene::Instance() && MatchGameScene::Instance()->IsUnderWay(); });
    };
    play();
    MatchGameScene::Instance()->GoalsCompleteDone();
    // Clicks on through the states of the success dialog until it offers its exits. The dialog may
    // not be there yet in the first passes, hence the checks for it.
    RunUntil([] {
        auto won = UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
        if (won && won->CurrentStatus() == LevelSuccessDialog::Status::Spin) won->ClickNormalBtn();
        if (won && won->CurrentStatus() == LevelSuccessDialog::Status::CoinAd) won->OnCoinNormalBtnClick();
        return won && won->HasExits();
    });
    Run(1);
    Tap("LevelSuccessDialogExp/NextButton");
    play();
    EXPECT_EQ(Streak().GetCurWinCount(), 21);
    // The streak falls from 21 to 18. Three wins are too few for an offer to buy it back, so the
    // goal dialog comes at once.
    MatchGameScene::Instance()->GiveUp();
    RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
    Run(0.5);
    Tap("LevelGoalDialog/closeButton");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    Run(2); // the cover lifts
    EXPECT_EQ(Streak().GetCurWinCount(), 18);

    // The streak is below 21 again, but the box was earned and not yet claimed, so the ladder
    // still hands it out.
    Tap("MainPageUI/WinStreak");
    RunUntil([] { return IsOpen(UIFormType::CommonRewardsDialog); });
    CloseRewards();
    EXPECT_EQ(Wands(), wands + 2);
    EXPECT_FALSE(Streak().CheckHasRewardCanGet());
}

TEST_F(WinStreakScreensTest, WhoLeavesTheLadderAtOnceTakesItsBoxesAlong)
{
    StartWith({.CurWinCount = 21, .ClaimedUpTo = 18, .LastShownCount = 20});
    int wands = Wands();
    bool goesOn = false;
    StreakWinDialogOpenData data{Bind(this, [&] { goesOn = true; })};
    UIExtension::OpenUIForm(UIFormType::StreakWinDialog, data);
    // Too short for the ride from 20 to 21, so the dialog is closed before it has handed out the
    // box itself.
    Run(0.1);
    Tap("StreakWinDialog/closeButton");
    Run(0.5);
    EXPECT_FALSE(goesOn); // not before she has seen her gifts
    CloseRewards();
    EXPECT_TRUE(goesOn);
    EXPECT_EQ(Wands(), wands + 2);
    EXPECT_FALSE(IsOpen(UIFormType::StreakWinDialog));
}

TEST_F(WinStreakScreensTest, BoxesThatNobodyTookArePaidAfterTheLastDay)
{
    TestFolder folder;
    const std::string store = folder / "player";
    // Opened before StartWith, so that the record and the wands lie in a folder that the restarts
    // can open again.
    Preferences::Open(store);
    StartWith({.CurWinCount = 21, .ClaimedUpTo = 18, .LastShownCount = 21});
    int wands = Wands();
    // Two days are past the single day that StartWith leaves.
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(2);
    // The first start tells the end, then shows the gifts, then the new ladder, and each waits for
    // the one before to close. The second start must bring none of them.
    for (bool isNews : {true, false}) {
        // The restart reads the store from disk, so everything has to be written by then.
        Preferences::FlushAndWait();
        Restart(store);
        StartAtHome();
        Streak().CheckEndAndStart({}); // as home does
        Run(0.5);
        EXPECT_EQ(IsOpen(UIFormType::StreakWinOverDialog), isNews);
        if (isNews) Tap("StreakWinOverDialog/closeButton");
        Run(0.5);
        EXPECT_EQ(IsOpen(UIFormType::CommonRewardsDialog), isNews);
        EXPECT_FALSE(IsOpen(UIFormType::StreakWinDialog)); // the ladder comes after the gifts
        CloseRewards();
        EXPECT_EQ(IsOpen(UIFormType::StreakWinDialog), isNews);
    }
    // Counted after both starts: two wands and not four, so the box was paid once.
    EXPECT_EQ(Wands(), wands + 2);
}

TEST_F(WinStreakScreensTest, ANewPlayerIsShownTheLastBoxAndTheWayToIt)
{
    StartWith({.CurWinCount = 1});
    Player().newUserGuideStatus = UserModel::WinStreakStartGuideBox;
    UIExtension::OpenUIForm(UIFormType::StreakWinDialog);
    auto ladder = [] { return UIExtension::Get<StreakWinDialog>(UIFormType::StreakWinDialog); };
    // Two guides come one after the other, the second after a longer wait. While one is open, the
    // click on close must not shut the ladder; the tap ends the guide.
    for (double untilGuide : {1.0, 4.0}) {
        Run(untilGuide);
        EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
        ladder()->OnCloseClick();
        TapAt({188, 600});
        Run(0.2);
        EXPECT_FALSE(IsOpen(UIFormType::NewUserGuideUI));
    }
    // The ladder has outlasted both clicks on close. With the guides gone, the next one works.
    ASSERT_TRUE(ladder());
    ladder()->OnCloseClick();
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::StreakWinDialog));
}

TEST_F(WinStreakScreensTest, AGuideToSomethingElseDoesntKeepTheLadderOpen)
{
    // Count and shown count are the same, so the ladder has no ride to make.
    StartWith({.CurWinCount = 1, .LastShownCount = 1});
    Player().newUserGuideStatus = UserModel::WinStreakStartGuideBox; // keeps the ladder's own guide from starting
    NewPlayerGuideUI::ShowCollectGuide();
    Run(0.5);
    UIExtension::OpenUIForm(UIFormType::StreakWinDialog);
    Run(1);
    // The other guide is still open when close is tapped. Unlike the ladder's own guides it must
    // not hold the ladder back.
    EXPECT_TRUE(NewPlayerGuideUI::IsShowing());
    Tap("StreakWinDialog/closeButton");
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::StreakWinDialog));
}

TEST_F(WinStreakScreensTest, WhoPaysKeepsTheStreakAndPlaysAtOnce)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    // From 24 the streak falls to 18, six wins and so just deep enough for the offer.
    Streak().ResetStreakWinCount();
    ASSERT_TRUE(Streak().CheckShowRetryDialog({}, false, {}));
    Run(0.5);
    EXPECT_EQ(Element("StreakWinRetryDialog/TextBox")->Get<Text>()->GetText(), "25");
    Tap("StreakWinRetryDialog/BtnRetry");
    Run(0.5);
    // Without enough diamonds the button leads to the shop. Nothing is bought, the streak stays at
    // 18, and the offer is still there when the shop closes.
    EXPECT_TRUE(IsOpen(UIFormType::ShopDialog));
    UIExtension::CloseUIForm(UIFormType::ShopDialog);
    EXPECT_EQ(Streak().GetCurWinCount(), 18);

    Run(0.5);
    ProxyManager::userProxy()->AddDiamond(310, true);
    // The second tap and the one on close come right after the first. They must neither pay again
    // nor count as a refusal: the level starts with the streak at 24.
    for (auto* button : {"BtnRetry", "BtnRetry", "closeButton"}) Tap(Format("StreakWinRetryDialog/{0}", button));
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); });
    EXPECT_EQ(Streak().GetCurWinCount(), 24);
    // 310 less the first price of 300.
    EXPECT_EQ(Player().DiamondCount, 10);
    EXPECT_FALSE(Streak().CheckShowRetryDialog({}, false, {}));
}

TEST_F(WinStreakScreensTest, WhoRefusesInALevelGoesHome)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    // Goes straight into a level, past the goal dialog at home.
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, true, false, false, "", -1);
    RunUntil([] { return MatchGameScene::Instance() && MatchGameScene::Instance()->IsUnderWay(); });
    MatchGameScene::Instance()->GiveUp();
    RunUntil([] { return IsOpen(UIFormType::StreakWinRetryDialog); });
    Run(0.5);
    Tap("StreakWinRetryDialog/closeButton");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    EXPECT_EQ(Streak().GetCurWinCount(), 18);
}

TEST_F(WinStreakScreensTest, ALevelGoesOnWhenTheStreakEndsBeforeTheOfferOpens)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    Streak().ResetStreakWinCount();
    // Another open dialog keeps the offer in the queue. CheckShowRetryDialog returns true all the
    // same, so the caller relies on the callback to go on.
    UIExtension::OpenUIForm(UIFormType::SettingUI); // it waits behind this one
    Run(0.5);
    bool plays = false;
    ASSERT_TRUE(Streak().CheckShowRetryDialog({}, true, Bind(this, [&plays] { plays = true; })));
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(6);
    // Gives the manager its count of seconds, so that it finds the cycle over while the offer is
    // still waiting.
    Run(1.5);
    UIExtension::CloseUIForm(UIFormType::SettingUI);
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::StreakWinRetryDialog));
    // The offer is dropped when its turn comes, but its callback still has to run, or the level
    // would wait for good.
    EXPECT_TRUE(plays);
}

TEST_F(WinStreakScreensTest, WhoPaysWithoutLivesIsAskedForThemBeforeAnythingElse)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    Streak().ResetStreakWinCount();
    // Exactly the first price, so the payment succeeds and only the lives are missing.
    Player().DiamondCount = 300;
    Player().LiveCount = 0;
    Streak().CheckShowRetryDialog({}, false, {});
    // Stands in the queue behind the offer. The dialog for lives must come before it, though it is
    // asked for later.
    UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog); // waits
    Run(0.5);
    Tap("StreakWinRetryDialog/BtnRetry");
    Run(2);
    EXPECT_TRUE(IsOpen(UIFormType::RefillLiveDialog));
    EXPECT_FALSE(IsOpen(UIFormType::CoinRushStartDialog));
}

TEST_F(WinStreakScreensTest, WhoDoesntWantTheStreakBackStillGetsItsBoxes)
{
    // The box at 21 is earned but not claimed. It has to outlast the fall to 18 and the refusal.
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 18, .LastShownCount = 24});
    int wands = Wands();
    Streak().ResetStreakWinCount();
    *StreakWinRetryDialog::HasShownRetry = false;
    UITesting::Set(false);
    HomePopups popups;
    popups.Open(GameEntry::Config()->GetInt(Constant::Config::CandyScene));
    RunUntil([] {
        for (auto& other : GameEntry::UI()->Open()) { // close what comes before the offer
            auto form = static_cast<UIFormType>(other->UIType());
            if (!Offer() && form != UIFormType::MainPageUI) UIExtension::CloseUIForm(form);
        }
        return bool(Offer());
    });
    // The offer comes before the ladder, which would otherwise show the fallen streak first.
    EXPECT_FALSE(IsOpen(UIFormType::StreakWinDialog));
    Offer()->OnCloseClick();
    RunUntil([] { return IsOpen(UIFormType::StreakWinDialog); });
    RunUntil([] { return !Streak().CheckHasRewardCanGet(); });
    // The ladder is left as soon as nothing is to be claimed, when the gift may still be owed.
    // PayAll books it, and the two wands show that it isn't paid twice.
    ProxyManager::owedProxy()->PayAll(); // as the next start does
    EXPECT_EQ(Wands(), wands + 2);
}

// A dialog that waits at home may open only after the next level, when the streak has changed.
TEST_F(WinStreakScreensTest, NobodyIsSoldWhatIsNoLongerLost)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    for (bool winsMeanwhile : {false, true}) {
        Streak().ResetStreakWinCount();
        // Holds the offer back, so that the streak can change between the request and the opening.
        UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog);
        Run(0.5);
        ASSERT_TRUE(Streak().CheckShowRetryDialog({}, false, {}));
        // The win raises the fallen streak from 18 to 19, and the queued offer must not open any
        // more.
        if (winsMeanwhile) Streak().AddStreakWinCount(1);
        UIExtension::CloseUIForm(UIFormType::CoinRushStartDialog);
        Run(0.5);
        EXPECT_EQ(bool(Offer()), !winsMeanwhile);
        UIExtension::CloseUIForm(UIFormType::StreakWinRetryDialog);
        // Brings the streak back, so that the next round can lose it again.
        Streak().DORety();
        *StreakWinRetryDialog::HasShownRetry = false;
    }
}

// A lost level can be played again at once. The streak is offered before that.
TEST_F(WinStreakScreensTest, InALevelTheStreakIsOfferedBeforeTheNextPlay)
{
    StartWith({.CurWinCount = 24, .ClaimedUpTo = 21, .LastShownCount = 24});
    // Enough for the first price only. The first round pays it, the second refuses.
    Player().DiamondCount = 300;
    Tap("MainPageUI/3MatchBtn");
    Run(0.5);
    Tap("LevelGoalDialog/Panel/Button");
    // Paying starts the level anew, and the second round loses that one. Refusing leads home, as
    // the last wait checks.
    for (bool pays : {true, false}) {
        RunUntil([] { return MatchGameScene::Instance() && MatchGameScene::Instance()->IsUnderWay(); });
        MatchGameScene::Instance()->GiveUp();
        RunUntil([] { return bool(Offer()); });
        // The loss is booked before the offer appears, so a player who leaves now doesn't keep the
        // 24.
        EXPECT_EQ(Streak().GetCurWinCount(), 18);
        EXPECT_FALSE(IsOpen(UIFormType::LevelGoalDialog));
        Run(0.5);
        pays ? Offer()->OnStartClick() : Offer()->OnCloseClick();
        Run(2);
        EXPECT_EQ(Streak().GetCurWinCount(), pays ? 24 : 18);
    }
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
}

} // namespace
} // namespace NerioGame
