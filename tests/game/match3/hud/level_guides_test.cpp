/*
 * Guides lead a player through the first levels and explain new obstacles once. LevelGuidesTest
 * switches to real levels and plays their guides by tapping at screen positions, waiting on the
 * guide manager and the scene's OnCandyGuide flag. LessonsTest asks the manager directly for a
 * step on a small board and looks at what the callback reports. What was already shown is
 * remembered, so within a test the order of levels and calls matters.
 */
#include "app/framework.h"
#include "app/localization.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/text.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/guides/guide_goal_banner.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "tests/game/match3/hud/hud_test.h"
#include "tests/harness/game/game_test.h"

namespace MatchGame::Tests {

using Guide = UI::MatchGuideManager;

// The levels as players meet them
class LevelGuidesTest : public GameTest
{
protected:
    // Must not be called before a scene exists, so conditions that run during a switch check the
    // instance first.
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }
    static bool IsLed() { return Guide::Instance() && Guide::Instance()->inGuide(); }
    // Also true when the guide is over. A wait for the next step therefore ends after the last one
    // too, and the caller asks IsLed which of the two it was.
    static bool HasStep() { return Element("guideTips/contentObj") || !IsLed(); }

    void SeeGoals(int level)
    {
        PuzzleMatchManager::SetCurrentLevel(level);
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        // Stops as soon as the flag is set, when the goals are being shown and no step of a guide
        // needs to be there yet.
        RunUntil([] { return MatchGameScene::Instance() && Level().GetFlag(Flag::OnCandyGuide); });
    }
    void Enter(int level)
    {
        SeeGoals(level);
        // The flag is cleared when nothing is left to show, so this wait also ends for a level
        // that has no guide or whose guide was seen before.
        RunUntil([] { return IsLed() || !Level().GetFlag(Flag::OnCandyGuide); });
    }
    // Goes through the camera to a tap on the screen, so anything that lies over the cell can
    // catch it, as with a real finger.
    void TapCell(int index) { TapAt(Level().mainCamera->ToScreen(Level().PositionOf(index))); }
    static int GuidedCell() // -1 where there is none
    {
        // Returns the first cell that the guide lets through. It needs the guide's instance, so a
        // step has to be running.
        for (int i = 0; i < static_cast<int>(Level().tiles.size()); ++i) {
            if (Guide::Instance()->IsGuidingTile(i)) return i;
        }
        return -1;
    }
};

TEST_F(LevelGuidesTest, EveryStepOfTheFirstLevelsCanBePlayed)
{
    StartAtHome();
    struct Led
    {
        int level, steps; // steps of the guide, including those about new obstacles
    };
    for (auto [level, steps] : {Led{1, 2}, {2, 2}, {8, 3}, {9, 1}, {11, 1}, {14, 2}, {18, 2}}) {
        SCOPED_TRACE(level);
        Enter(level);
        int played = 0;
        for (RunUntil(HasStep); IsLed(); RunUntil(HasStep)) {
            int cell = GuidedCell();
            // A step either waits for a tap on a cell or has a button to go on, and the missing
            // cell tells which.
            cell >= 0 ? TapCell(cell) : Tap("guideTips/continueBtnObj");
            ++played;
            // Gives the tap time to take the old step away. Otherwise the next wait could find
            // that same step and count it twice.
            Run(0.1);
        }
        EXPECT_EQ(played, steps);
        // The mark that a guide was played to its end is kept per level.
        EXPECT_EQ(Preferences::GetInt(Format("Candy_Game_Guide_Param_{0}", level)), 1);
    }
}

TEST_F(LevelGuidesTest, ABoosterIsGivenArmedAndUsedWhereTheGuideSays)
{
    StartAtHome();
    Enter(14);
    RunUntil([] { return IsOpen(UIFormType::BoosterUseGuideDialog); });
    // The dialog that presents the booster is open, but the three bombs aren't in the inventory
    // yet.
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Bomb), 0);
    RunUntil([] { return static_cast<bool>(Element("guideTips/empty4Raycast")); });
    TapCell(24); // too early: the guide hasn't said yet what to do
    RunUntil(HasStep);
    EXPECT_FALSE(IsOpen(UIFormType::BoosterUseGuideDialog));
    EXPECT_EQ(Level().gameUi->BottomBtn(BoosterType::Bomb)->Find("amountGroup/amountText")->Get<Text>()->GetText(),
              "3");

    int cell = GuidedCell();
    EXPECT_EQ(cell, 24);
    // The neighbouring cell isn't part of the step, so the armed bomb must be neither used up nor
    // lost. The tap on the right cell then takes one of the three.
    TapCell(cell + 1);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Bomb), 3);
    TapCell(cell);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Bomb), 2);
    RunUntil([] { return !IsLed(); });

    // The same level again: its guide has been played and doesn't come back.
    Enter(14);
    EXPECT_FALSE(IsLed());
}

TEST_F(LevelGuidesTest, ATapOnAButtonThatHasJustGonePlaysNothing)
{
    StartAtHome();
    Enter(1);
    RunUntil(HasStep);
    TapCell(GuidedCell());
    RunUntil([] { return static_cast<bool>(Element("guideTips/continueBtnObj")); });
    RunUntil([] { return !Element("guideTips/continueBtnObj"); }, 6);
    // A cell whose tap is a normal move. While the guide is still closing the tap must cost
    // nothing, and once the guide has ended, within a second at most, the same tap costs one move.
    constexpr int inGroup = 23;
    int moves = Level().currentLimit;
    TapCell(inGroup);
    EXPECT_EQ(Level().currentLimit, moves);
    RunUntil([] { return !IsLed(); }, 1);
    TapCell(inGroup);
    EXPECT_EQ(Level().currentLimit, moves - 1);
}

TEST_F(LevelGuidesTest, WhatGoesByItselfStaysUntilItIsRead)
{
    // The language has to be set before the game starts, so that the guide's text comes up in it.
    Preferences::SetText("Setting.Language", "German");
    StartAtHome();
    Enter(92);
    RunUntil(HasStep);
    // The step has no button here and goes by time: it is still there after 6 s and has gone by
    // 6.5 s.
    Run(6);
    EXPECT_TRUE(Element("guideTips/contentObj"));
    Run(0.5);
    EXPECT_FALSE(Element("guideTips/contentObj"));
}

TEST_F(LevelGuidesTest, TwoGoalsAreSeenForThreeSecondsOrTappedAway)
{
    StartAtHome();
    SeeGoals(3);
    // The banner stays for 3 s, so it is there at 2.9 s and gone at 3.05 s. The flag must go with
    // it, or the level would stay held up.
    Run(2.9);
    EXPECT_TRUE(Element("goalBanner"));
    Run(0.15);
    EXPECT_FALSE(Element("goalBanner"));
    EXPECT_FALSE(Level().GetFlag(Flag::OnCandyGuide));

    SeeGoals(3);
    Run(1);
    // The second tap meets a banner that is already leaving and must not disturb that. At 1 + 1.5
    // = 2.5 s its normal time isn't over yet, so it was the tap that closed it.
    Tap("goalBanner/maskImage");
    Tap("goalBanner/maskImage");
    Run(1.5);
    EXPECT_FALSE(Element("goalBanner"));
    EXPECT_FALSE(Level().GetFlag(Flag::OnCandyGuide));
}

TEST_F(LevelGuidesTest, OfAGroupOnlyThePieceToTapIsFullyLit)
{
    StartAtHome();
    Enter(2);
    RunUntil(HasStep);
    auto windows = [](std::string_view path) { return Element(path)->Get<MultiRect>()->Rects(); };
    // Two layers have windows of their own. The lighter shade is open over all four pieces of the
    // group, while the answering one is open over a single piece, the one to tap.
    auto lit = windows("contentObj/multiRect/answering");
    ASSERT_EQ(lit.size(), 1u);
    EXPECT_EQ(windows("contentObj/multiRect/shade").size(), 4u);
    // The windows are measured in parts of the screen from 0 to 1, so the pixel position is
    // divided by the screen's size.
    EXPECT_TRUE(lit[0].Contains(Vec2(Level().mainCamera->ToScreen(Level().PositionOf(GuidedCell()))) / Screen::Size()));
}

// --- What is new on a board

class LessonsTest : public HudTest
{
protected:
    // Whether the player sees this step of the level's guide
    bool IsLed(int level, int guide = 0)
    {
        hasShown = -1;
        Guide::Instance()->Try2ShowGuide(level, guide, Bind(this, [this](bool shown) { hasShown = shown; }));
        Step(2);
        return Guide::Instance()->inGuide();
    }
    // Stays -1 until the callback comes, then holds 0 or 1. The tests can thus tell a refusal from
    // a callback that never came.
    int hasShown = -1;
};

TEST_F(LessonsTest, EachObstacleIsExplainedOnce)
{
    Play({"R Y+Ice", "G B"}, {.goals = "Ice 1"});
    EXPECT_TRUE(IsLed(4));
    Guide::Instance()->EndGuide(true);
    EXPECT_EQ(hasShown, 1);
    // The board still has its ice, but that was explained in level 4. The refusal is reported with
    // 0, so the level can begin.
    EXPECT_FALSE(IsLed(5));
    EXPECT_EQ(hasShown, 0);

    // Ice is known by now, which leaves the monster and the vine. Levels 6 and 7 take one each,
    // and nothing remains for level 8.
    Play({"R+Monster Y+Ice", "G+Vine B"}, {.goals = "Ice 1"});
    for (int level : {6, 7}) { // a player who leaves after the first lesson sees the other one in the next level
        EXPECT_TRUE(IsLed(level));
        Guide::Instance()->EndGuide(true);
    }
    EXPECT_FALSE(IsLed(8));
}

TEST_F(LessonsTest, AStepThatCantBePlayedLocksNobodyIn)
{
    Play({"R Y", "G B"});
    // The step can't be played on this board. It is skipped but still reported as shown, and the
    // next request finds it done and reports 0.
    EXPECT_FALSE(IsLed(2, 2));
    EXPECT_EQ(hasShown, 1);
    EXPECT_FALSE(IsLed(2, 2));
    EXPECT_EQ(hasShown, 0);

    BoosterInventory::AddBooster(BoosterType::MagicWand, 1, "test", true, 0);
    EXPECT_FALSE(IsLed(8, 8));
    // A skipped step must not leave the board waiting for a booster's target, which would turn the
    // player's first tap into something else.
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
}

TEST_F(LessonsTest, AStepThatLosesItsBoosterEnds)
{
    app::Framework::Add<app::Localization>();
    Play({"R Y G B R Y G B", "G B R Y G B R Y", "R Y G B R Y G B", "G B R Y G B R Y"});
    BoosterInventory::AddBooster(BoosterType::Lollipop, 1, "test", true, 0);
    EXPECT_TRUE(IsLed(9, 9));
    // The step is still running after a second, so what ends it below is the loss of booster mode
    // and not time.
    Run(1);
    EXPECT_TRUE(Guide::Instance()->inGuide());
    board->DisableBoosterMode(); // as a tap under a curtain does
    Step();
    EXPECT_FALSE(Guide::Instance()->inGuide());
    EXPECT_EQ(hasShown, 1);
}

TEST_F(LessonsTest, LevelsThatComeAgainHaveNoGuide)
{
    Play({"R Y+Ice", "G B"}, {.goals = "Ice 1"});
    // Ice hasn't been explained in this test, and still the level gets no lesson. Its guide is
    // marked as done all the same.
    EXPECT_FALSE(IsLed(751, 14));
    EXPECT_EQ(hasShown, 0);
    EXPECT_EQ(Preferences::GetInt("Candy_Game_Guide_Param_751"), 1);
}

TEST_F(LessonsTest, AHiddenInterfaceHoldsNobodyUp)
{
    Play({"R Y+Ice", "G B"}, {.goals = "Red 1"});
    bool isDone = false;
    // A hidden banner can't play its animation or be tapped. It has to call back within Show
    // itself, or the level would wait for it forever.
    hud->Owner().SetActive(false);
    hud->GetBelow<UI::GuideGoalBanner>(true)->Show(board->level->goals, 1, Bind(this, [&] { isDone = true; }));
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(IsLed(4));
    EXPECT_EQ(hasShown, 0);
}

} // namespace MatchGame::Tests
