/*
 * Checks the dialog before a level: which boosters go along, what an advert adds, and how hard
 * levels and goals are shown. Open shows it with callbacks that put "play" or "close" into heard,
 * and Taken reads the boosters chosen for the level. Ticks, stock and free time live in
 * BoosterInventory, so the tests set them there and not through the dialog.
 */
#include "device/desktop/desktop_adverts.h"
#include "game/match3/dialogs/goal/level_goal_dialog_v2.h"
#include "game/shop/ads/business_manager.h"
#include "tests/game/match3/dialogs/level_dialogs_test.h"

#include <gmock/gmock.h>

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;
using enum MatchGame::Common::BoosterType;

struct LevelGoalDialogTest : LevelDialogsTest
{
    // Hides the Open of the base class, which is therefore called by its full name. The level is
    // the one that PlayLevel set last.
    LevelGoalDialogV2& Open(std::string source = "home_page")
    {
        LevelGoalDialogData data{PuzzleMatchManager::CurrentLevel(), std::move(source), Hear("play"), Hear("close")};
        return LevelDialogsTest::Open<LevelGoalDialogV2>(UIFormType::LevelGoalDialog, data);
    }
    std::vector<BoosterType> Taken() const { return *BoosterInventory::SelectedBoardBoosters; }
};

TEST_F(LevelGoalDialogTest, PlayTakesAlongWhatIsTicked)
{
    auto& dialog = Open(); // the first time, it gives one booster of each kind
    BoosterInventory::SetBoardBoosterUsing(BoardHorizontalBomb, true);
    BoosterInventory::SetBoardBoosterUsing(BoardColorBomb, true);
    // Free for 30 seconds, so it comes along without a tick. It is reported by Step5Active and not
    // among the taken boosters.
    BoosterInventory::AddUnlimitedTime(Step5, 30);
    Tap(dialog, "Panel/Button");
    EXPECT_EQ(heard, "play ");
    EXPECT_FALSE(IsOpen(UIFormType::LevelGoalDialog));
    EXPECT_THAT(Taken(), ElementsAre(BoardHorizontalBomb, BoardColorBomb));
    EXPECT_TRUE(*BoosterInventory::Step5Active);

    BoosterInventory::ConsumeSelectedBoardBoosters(); // the last ones
    // One second more than the free time. With the stock used up as well, the second play takes
    // nothing along.
    Run(31);
    Tap(Open(), "Panel/Button");
    EXPECT_THAT(Taken(), ElementsAre());
    EXPECT_FALSE(*BoosterInventory::Step5Active);
}

TEST_F(LevelGoalDialogTest, TheDetailsOfWinsInARowPlayTheSameWay)
{
    auto& dialog = Open();
    BoosterInventory::SetBoardBoosterUsing(BoardRoundBomb, true);
    dialog.ClickConsecutiveSuccessDetailArea();
    Settle();
    Tap(*UIExtension::GetUIForm(UIFormType::ConsecutiveSucsDetailDialog), "panel/playButton");
    // Two dialogs are open, but play is called once, and both close.
    EXPECT_EQ(heard, "play ");
    EXPECT_THAT(Taken(), ElementsAre(BoardRoundBomb));
    EXPECT_FALSE(IsOpen(UIFormType::LevelGoalDialog));
    EXPECT_FALSE(IsOpen(UIFormType::ConsecutiveSucsDetailDialog));
}

// An advert brings all three boosters, also when its reward comes late. Those that the player had ticked come as well.
TEST_F(LevelGoalDialogTest, AnAdvertBringsAllThreeBoosters)
{
    BusinessManager::Instance().Init();
    auto& adverts = device::DesktopAdverts::Current();
    Run(2);
    auto& dialog = Open("restart");
    BoosterInventory::SetBoardBoosterUsing(BoardRoundBomb, true);
    adverts.ends.Add(device::AdvertEnd::Rewarded);
    Tap(dialog, "Panel/PlayAndAdBtnContain/AdBtn");
    Run(0.5);
    EXPECT_EQ(heard, "play ");
    // The first three come from the advert and the last is the ticked one, so BoardRoundBomb is
    // there twice.
    EXPECT_THAT(Taken(), ElementsAre(BoardHorizontalBomb, BoardRoundBomb, BoardColorBomb, BoardRoundBomb));
    // One from the first opening and one from the advert: taking a booster along doesn't use it up
    // yet.
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoardColorBomb), 2);

    Run(1);
    Open("restart");
    // This reward comes after 3 seconds, but the dialog is closed after 1. It still has to bring
    // the booster, which makes 3, and must no longer start the level, so heard gains just "close".
    adverts.ends.Add(device::AdvertEnd::Rewarded, 3);
    Tap(dialog, "Panel/PlayAndAdBtnContain/AdBtn");
    Run(1);
    dialog.OnCloseButtonPressed();
    Run(3);
    EXPECT_EQ(heard, "play close ");
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoardColorBomb), 3);
}

TEST_F(LevelGoalDialogTest, HardLevelsSayWhatTheyPay)
{
    struct Case
    {
        int level;
        std::string_view coins; // empty: the dialog promises none
        float height;
    };
    // The plain level 26 comes after the two hard ones, so it also shows that label, warning and
    // height go back. The warning makes the box 44 higher: 409 instead of 365.
    for (const Case& expected : {Case{23, "", 365}, {24, "300", 409}, {25, "350", 409}, {26, "", 365}}) {
        PlayLevel(expected.level);
        auto& dialog = Open();
        auto label = dialog.Find("Panel/bg/hardLevelLabel");
        // A hidden label counts as no promise, whatever text it may hold.
        EXPECT_EQ(label->IsActive() ? TextOf(dialog, "Panel/bg/hardLevelLabel/coinReward") : "", expected.coins);
        EXPECT_EQ(dialog.Find("Panel/bg/warningArea")->IsActive(), !expected.coins.empty());
        EXPECT_EQ(dialog.Find("Panel/bg")->Rect()->Height(), expected.height);
        EXPECT_EQ(dialog.Find("Panel/goalBg/goalGroup")->ChildCount(), 1) << expected.level;
        dialog.OnCloseButtonPressed();
    }
}

TEST_F(LevelGoalDialogTest, TheWarningStandsClearOfTheGoalsEachTime)
{
    PlayLevel(24);
    for (auto source : {"home_page", "restart", "restart"}) {
        auto& dialog = Open(source);
        Step();
        // Heights grow upwards, so the lower edge of the warning must be at or above the upper
        // edge of the goals. Both are measured in the space of the dialog to be comparable.
        auto foot = dialog.Find("Panel/bg/warningArea")->Rect()->BoundsIn(*dialog.Rect()).y;
        EXPECT_GE(foot, dialog.Find("Panel/TargetContain")->Rect()->BoundsIn(*dialog.Rect()).Top()) << source;
        dialog.OnCloseButtonPressed();
    }
}

TEST_F(LevelGoalDialogTest, CoinsHaveNoNumberBeforeAnyFell)
{
    // Replaces the fixture's level 26 by one whose coin goal names no amount. This has to happen
    // before the dialog asks for the level.
    Files::Write(content / "CandyLevels/Normal/26.json",
                 R"({"id": 26, "width": 1, "height": 1, "tiles": [null], "limit": 20, "availableColors": ["Red"],
                     "goals": [{"$type": "MatchGame.Common.CollectCoinGoal"}]})");
    PlayLevel(26);
    EXPECT_EQ(TextOf(Open(), "Panel/goalBg/goalGroup"), "");
}

} // namespace
} // namespace NerioGame
