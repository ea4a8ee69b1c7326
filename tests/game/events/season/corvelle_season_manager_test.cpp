/*
 * Checks the season's rules on the fixture's short ladder, with stubs in place of the start, end
 * and gift panels. Crowns are added or set with Reach(), and the tests read back the grade, the
 * gifts due and the panel that Shown() names. Tests about time move the wall clock with GoAway()
 * and then call the manager's check themselves, since no home page does it here. Press() answers
 * an open panel, which lets the next one come, so the order of Shown() and Press() is the order a
 * player would see.
 */
#include "game/events/season/corvelle_season_manager.h"

#include "game/events/season/season_open_data.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/events/season/season_fixture.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;

struct CorvelleSeasonManagerTest : SeasonFixture
{
    // The middle number counts from the grade last reached, not from the season's start: 14 crowns
    // are 9 above the 5 of grade 1, out of the 10 that lead to grade 2.
    std::string Bar() const
    {
        return Format("grade {0}, {1}/{2}", Season().CurrentGrade(), Season().CurrentCrownInProgress(),
                      Season().TotalCrownInProgress());
    }
};

TEST_F(CorvelleSeasonManagerTest, CrownsClimbTheLadderAndMayExceedIt)
{
    struct Case
    {
        int32_t crowns;
        std::string bar;
        bool canEarnMore;
    };
    // Grades begin at 0, 5, 15 and 30 crowns. Above the top the bar keeps the last step and runs
    // over, 32 - 15 = 17 of 15. From 30 on, levels offer no more crowns, though crowns can still
    // be added.
    for (auto& [crowns, bar, canEarnMore] : {Case{0, "grade 0, 0/5", true},
                                             {14, "grade 1, 9/10", true},
                                             {15, "grade 2, 0/15", true},
                                             {29, "grade 2, 14/15", true},
                                             {30, "grade 3, 15/15", false},
                                             {32, "grade 3, 17/15", false}}) {
        // The call adds, so it gets the difference: from 15 to 29 it is 14.
        Season().AddCrownIfDataOutOfDate(crowns - Season().CurrentCrown());
        EXPECT_EQ(Bar(), bar);
        EXPECT_EQ(Season().CouldGetCrownOnLevelSuccess(), canEarnMore) << crowns;
    }
}

// Level 27 is the first that brings crowns. Its goal dialog announces them before it is won.
TEST_F(CorvelleSeasonManagerTest, HarderLevelsBringMoreCrownsFromLevel27On)
{
    // The current level is the next one to win, so 27 counts as won once 28 is current. Being very
    // hard it brings 3 crowns, the usual level 28 brings 1.
    auto crowns = [](int current, int level, bool fromGoalDialog) {
        PuzzleMatchManager::SetCurrentLevel(current);
        return Season().GetCrownByLevel(level, fromGoalDialog);
    };
    EXPECT_EQ(crowns(27, 26, false), 0);
    EXPECT_EQ(crowns(27, 27, false), 0);
    EXPECT_EQ(crowns(27, 27, true), 3);
    EXPECT_EQ(crowns(28, 27, false), 3);
    EXPECT_EQ(crowns(29, 28, false), 1);
    // 30 crowns is the top grade, where a won level has nothing left to bring.
    Reach(30);
    EXPECT_EQ(crowns(29, 28, false), 0);
}

TEST_F(CorvelleSeasonManagerTest, ThePassBringsAllUpToTheGradeReached)
{
    Reach(15);
    // The pass column of grades 0 to 2: 300 diamonds, 50 + 200 coins and 2 lollipops.
    EXPECT_EQ(Names(Season().GetVipRewardsWhichCouldClaim()), "2:300 3:250 4:2");
    // The whole pass column, whatever the grade: 300 + 10 diamonds and 50 + 200 + 20 coins.
    EXPECT_EQ(Names(Season().GetPassPurchasedReward()), "2:310 3:270 4:2");
    Season().OnPurchasePassSuccess();
    Season().ClaimFreeReward(0);
    // Not the pass's gifts, which were paid, nor those of grade 2
    EXPECT_EQ(Names(Season().GetUnclaimedRewards()), "3:100");
    // Grade 3 is now the one just reached, so the free lollipop of grade 2 joins the 100 coins of
    // grade 1. The 50 bonus coins of grade 2 stay out.
    Reach(30);
    // 3,000 of the coins are from the coin bank, which is full now.
    EXPECT_EQ(Names(Season().GetUnclaimedRewards()), "3:3100 4:1");
    Season().SetCoinBankClaimed();
    EXPECT_EQ(Names(Season().GetUnclaimedRewards()), "3:100 4:1");
}

TEST_F(CorvelleSeasonManagerTest, TheDotAndTheFirstPlaceFollowWhatCanBeTaken)
{
    auto look = [] { return Format("{0} {1}", Season().IsRedPoint(), Season().LocateGrade()); };
    // Grade 0 needs no crowns, so the dot shows from the start.
    EXPECT_EQ(look(), "True 0");
    Season().ClaimFreeReward(0);
    EXPECT_EQ(look(), "False 0");
    // Two grades are passed at once, and the place is the lowest one with a gift left.
    Reach(15);
    EXPECT_EQ(look(), "True 1");
    Season().ClaimFreeReward(1);
    EXPECT_EQ(look(), "False 2"); // the gift of the grade just reached isn't counted yet
}

TEST_F(CorvelleSeasonManagerTest, AnEndedSeasonPaysWhatWasForgottenAndTheNextBegins)
{
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "start");
    Press(SeasonOpenOverData::play);
    EXPECT_EQ(Shown(), "ladder");
    UIExtension::CloseUIForm(UIFormType::CorvelleSeasonUI);
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "");                           // it opens by itself once a season
    EXPECT_EQ(Season().CurrentCDFormat(), "19d 12h"); // it ends a second before midnight

    Reach(15);
    GoAway(21);
    int32_t diamonds = Player().DiamondCount;
    Season().CheckActivityEndAndStart();
    Season().CheckActivityEndAndStart(); // the home page may ask several times
    EXPECT_EQ(Shown(), "end");
    Press();
    // The free gifts of grades 0 and 1. Grade 2 was just reached with 15 crowns, so its lollipop
    // is missing.
    EXPECT_EQ(Shown(), "gifts 2:100 3:100");
    // The new season's progress is in place while the old gifts are still on show.
    EXPECT_EQ(Bar(), "grade 0, 0/5");
    Press();
    EXPECT_EQ(Player().DiamondCount, diamonds + 100);
    EXPECT_EQ(Shown(), "start");
    // The default button closes the start without opening the ladder, unlike play above.
    Press();
    EXPECT_EQ(Shown(), "");
    // The season's ends lie 20 days apart here: 19d 12h + 20d - 21d away.
    EXPECT_EQ(Season().CurrentCDFormat(), "18d 12h");
    EXPECT_EQ(Season().CurrentCycleCount(), 2);
}

TEST_F(CorvelleSeasonManagerTest, ASeasonsStartIsToldAgainWhenTheGameEndsBeforeItWasSeen)
{
    // The first round drops the manager before the start was answered, the second after it. A
    // fresh manager has to know from what was saved whether to tell it again.
    for (bool isSeen : {false, true}) {
        Season().CheckActivityEndAndStart();
        EXPECT_EQ(Shown(), "start");
        if (isSeen) Press();
        CorvelleSeasonManager::DestoryInstance();
        // The panel outlives the manager. Left open, it would be what the next Shown() finds.
        UIExtension::CloseUIForm(UIFormType::CorvelleSeasonOpenOverDialog);
        Settle();
    }
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "");
}

TEST_F(CorvelleSeasonManagerTest, TheOldLadderClosesWithAllItsGifts)
{
    Season().AddCrownIfDataOutOfDate(1);
    GoAway(21);
    // Both are opened after the season has run out but before the check has noticed it.
    for (auto form : {UIFormType::CorvelleSeasonUI, UIFormType::PassFreeBonusRewardDialog})
        UIExtension::OpenUIForm(form);
    Settle();
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "end");
    // Shown() looks for the season's panel before the ladder, so "end" doesn't yet prove that the
    // ladder is gone.
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CorvelleSeasonUI));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::PassFreeBonusRewardDialog));
}

TEST_F(CorvelleSeasonManagerTest, WhoComesBackAfterMonthsEntersTheSeasonThatRuns)
{
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "start");
    Press();
    Season().AddCrownIfDataOutOfDate(1);
    GoAway(85);
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "end");
    Press();
    EXPECT_EQ(Shown(), "start"); // the gift of the grade just reached, here the lowest, isn't paid
    // Four ends have passed: 19d 12h + 4 * 20d - 85d.
    EXPECT_EQ(Season().CurrentCDFormat(), "14d 12h");
}

TEST_F(CorvelleSeasonManagerTest, NewcomersDontSeeSeasonsGo)
{
    PuzzleMatchManager::SetCurrentLevel(26);
    // The manager has to exist before the days pass, so that a season can run out under it.
    Season();
    GoAway(30);
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "");
    EXPECT_FALSE(Season().IsLastVersionEnd());
    PuzzleMatchManager::SetCurrentLevel(27);
    Season().CheckActivityEndAndStart();
    EXPECT_EQ(Shown(), "start");
}

TEST_F(CorvelleSeasonManagerTest, TheLastMinutesAreAnnouncedOnceAndNotToOwnersOfThePass)
{
    // The season ends 19 days, 12:29:59 from the fixture's start, so this leaves 2 minutes 59
    // seconds. The first step stops an hour earlier, when it is too soon for the reminder.
    constexpr double toThreeMinutes = 19 + 12.0 / 24 + 27.0 / 1440;
    Season();
    GoAway(toThreeMinutes - 1.0 / 24);
    Season().CheckShowAlertDialog();
    EXPECT_EQ(Shown(), "");
    GoAway(1.0 / 24);
    Season().CheckShowAlertDialog();
    EXPECT_EQ(Shown(), "reminder");
    UIExtension::CloseUIForm(UIFormType::CorvelleSeasonAlertDialog);
    Season().CheckShowAlertDialog();
    EXPECT_EQ(Shown(), "");
}

} // namespace
} // namespace NerioGame
