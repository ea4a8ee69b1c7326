/*
 * Throws an error from inside a blast and checks that the board still comes to rest, with its
 * holes refilled and nothing left locked. ErrorsTest listens for exploded cells and throws once a
 * countdown runs out; FailDuring repeats this for several lengths of the countdown. Two further
 * tests look at the means behind this: a hold that ends when its owners go out of scope, and a
 * piece that throws when gravity ends.
 */
#include "engine/core/error.h"
#include "engine/core/random.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/match3/hud/boosters/buy_booster_button.h"
#include "game/player/booster_inventory.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

// A listener to blasts throws an error. The rest of the blast is then lost, but the player can go on.
class ErrorsTest : public BoardTest
{
protected:
    ErrorsTest()
    {
        TolerateError("nobody expected this");
        EventManager::Instance().AddEventListener(Constant::Event::ExplosionSingleTile, Bind(this, &ErrorsTest::Fail));
    }

    // Lets the error come after one, two, four and more cells, since each time something else is under way.
    template<class Act> void FailDuring(const std::string& middle, Act act)
    {
        for (int cells : {1, 2, 4, 7, 11}) {
            SCOPED_TRACE(Format("after {0} cells", cells));
            Random::Seed(cells);
            Play({"R G B Y P O", "O P Y B G R", "R G " + middle + " P O", "O P Y B G R", "R G B Y P O", "O P Y B R R"},
                 {.colors = "RYG", .refills = true});
            // Set after Play, so that laying the board cannot use up the count, and before act, so
            // that a blast started there would count too.
            untilItFails = cells;
            act();
            Tap(2, 2);
            Settle();
            untilItFails = 0;
            EXPECT_EQ(Count("."), 0);
            EXPECT_FALSE(board->GetFlags(BlockUserInputFlags));
            // A lock left on a piece would keep it from bursting or falling for the rest of the
            // level, even if the board looks at rest.
            for (auto& tile : board->tiles) EXPECT_FALSE(tile && (tile->lockExplosion || tile->lockGravity));
        }
    }

private:
    void Fail(Cell)
    {
        // Throws once per countdown: from 2 the second cell brings it to 0, and the third to -1,
        // which passes. If fewer cells burst than were counted, nothing is thrown.
        if (--untilItFails == 0) throw Error("nobody expected this");
    }

    int untilItFails = 0;
};

TEST_F(ErrorsTest, WhateverIsTappedTheBoardComesToRest)
{
    for (std::string pieces :
         {"R R", "H R", "W R", "F R", "C R", "H V", "W W", "W H", "F F", "F H", "F W", "C C", "C H", "C W", "C F"}) {
        SCOPED_TRACE(pieces);
        FailDuring(pieces, [] {});
    }
}

TEST_F(ErrorsTest, WhicheverBoosterIsUsedTheBoardComesToRest)
{
    using enum BoosterType;
    for (BoosterType type : {Lollipop, Switch, Bomb, MagicWand, ColorBomb}) {
        SCOPED_TRACE(NameOf(type));
        BoosterInventory::AddBooster(type, 9, "test", false, 0);
        // Declared outside FailDuring, because the board is handed a reference to it and must find
        // it alive through all five rounds.
        UI::FakeBuyBoosterButton button(type);
        FailDuring("R Y", [&] {
            board->SwitchProcedure(GameProcedure::Playing);
            board->EnableBoosterMode(Ref<UI::FakeBuyBoosterButton>(button), false);
        });
    }
}

TEST_F(ErrorsTest, WhatLeavesWithoutAWordGivesBackWhatItHeldUp)
{
    Play({"R", "."});
    {
        // Two owners share one hold, so the count is 1 and not 2. Neither calls End; leaving the
        // scope alone must lower the flag, or R would stay in the upper row.
        Busy blasting = board->Unsettled(Flag::StripedBombExplode), copy = blasting;
        EXPECT_EQ(board->GetFlagCount(Flag::StripedBombExplode), 1);
    }
    Settle();
    EXPECT_EQ(Shown(), (Rows{".", "R"}));
}

class FailingBox : public MultiTile
{
    void OnGravityEnd() override { throw Error("nobody expected this"); }
};

TEST_F(ErrorsTest, APieceThatFailsOnceAllHasLandedHoldsNothingUp)
{
    Play({"R R", "G B"}, {.refills = true});
    // Joins the board's large pieces by hand, without cells of its own, so that its error strikes
    // when gravity ends and not during the blast.
    board->multiTiles.push_back(board->Owner().Add<FailingBox>());
    Tap(0, 0);
    Settle();
    EXPECT_EQ(Count("."), 0);
}

} // namespace
} // namespace MatchGame::Tests
