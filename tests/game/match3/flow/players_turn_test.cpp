/*
 * Checks the help that a waiting player gets: a search of the board after it has come to rest, a
 * highlighted match some seconds later, and boosters that shine when few moves are left. Time is
 * advanced in small steps on both sides of each threshold, so these numbers fix when the help
 * comes.
 */
#include <algorithm>

#include "game/match3/hud/game_ui.h"
#include "tests/game/match3/flow/flow_test.h"

namespace MatchGame::Tests {

class PlayersTurnTest : public FlowTest
{
protected:
    PlayersTurnTest() { ShowHud(); }

    // A moment of falling candies starts the waiting time over.
    void Fall() // for a moment
    {
        board->SetFlag(Flag::DropTile, true);
        Step();
        board->SetFlag(Flag::DropTile, false);
    }
    // The counter turns negative once the search is done and stays so until candies fall again.
    bool HasSearched() const { return board->accCheckRegeneratingTime < 0; }
    bool IsPointing() const { return board->GetFlag(Flag::HighlightingSuggestedMatch); }
    bool IsPuzzled() const { return std::ranges::count(Sounds(), "dog-puzzled") > 0; }
};

TEST_F(PlayersTurnTest, WhoeverWaitsIsHelpedOnce)
{
    Begin(3, {"R R G B"}, {.goals = "Red 9"});
    Fall();
    Run(0.75);
    EXPECT_FALSE(HasSearched());
    Run(0.1);
    EXPECT_TRUE(HasSearched());
    // Together 3.45 s since the fall, and the highlight comes within the next tenth.
    Run(2.6);
    EXPECT_FALSE(IsPointing());
    Run(0.1);
    EXPECT_TRUE(IsPointing());
    EXPECT_TRUE(IsPuzzled());
    Run(1);
    // The highlight stays for as long as the first wait took, but the sound isn't repeated.
    for (int i = 0; i < 35; ++i) {
        Run(0.1);
        EXPECT_TRUE(IsPointing());
        EXPECT_FALSE(IsPuzzled());
    }
    EXPECT_TRUE(HasSearched());
    Fall();
    Run(0.75);
    EXPECT_FALSE(HasSearched());
    Run(0.1);
    EXPECT_TRUE(HasSearched());
}

TEST_F(PlayersTurnTest, BoostersDrawAttentionWhenFewMovesAreLeft)
{
    auto shines = [this] {
        return board->gameUi->BottomBtn(BoosterType::MagicWand)->Owner().Find("effect")->IsActiveItself();
    };
    auto saysFive = [this] { return board->gameUi->Find("topBar/tips")->IsActive(); };
    Begin(12, {"R R+Generator G G B B"}, {.goals = "Red 9", .limit = 6});
    Run(1.1);
    EXPECT_FALSE(shines());
    // Takes the red pair and leaves 5 of the 6 moves; the next tap leaves 4, and the tip goes.
    Press(0, 0);
    Run(1.1);
    EXPECT_TRUE(shines());
    EXPECT_TRUE(saysFive());
    Press(2, 0);
    EXPECT_FALSE(saysFive());

    auto race = LevelOf({"R R G B B"}, {.goals = "Red 9", .limit = 6});
    race->limitType = LimitType::Time;
    Begin(14, race);
    RunUntil(Bind(this, [this] { return board->currentLimit < 4; }));
    EXPECT_FALSE(saysFive());
    Begin(13, {"R R G"}, {.goals = "Red 9"});
    EXPECT_FALSE(shines());
}

} // namespace MatchGame::Tests
