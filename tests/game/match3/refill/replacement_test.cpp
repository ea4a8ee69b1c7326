/*
 * Checks how a tile is exchanged for another one: in the middle of a fall, by the choice of
 * candies that qualify, and as a pair of specials after the last move. SpecialsAfterLastMove plays
 * that last case through, with the experiment switched on and no moves left.
 */
#include "engine/core/frame.h"
#include "game/match3/board/tile_path.h"
#include "game/match3/pieces/candy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

class ReplacementTest : public BoardTest
{
protected:
    // Spends the last move of a level, lets new candies fall, and counts the specials among them.
    int SpecialsAfterLastMove(int level, int offers, const Rows& rows = {". . .", "R G B"})
    {
        AbExperimentManager::Instance().decided.tileReplace = 1;
        Play(rows, {.refills = true});
        board->currentSelectLevel = level;
        board->currentFailTimes = offers;
        board->currentLimit = 0;
        board->ApplyGravity();
        Settle();
        // The rows hold plain candies only, so each special found here was put there after the
        // last move.
        return Count("H") + Count("V") + Count("W") + Count("C");
    }
};

TEST_F(ReplacementTest, ANewPieceFallsOnForTheOldOne)
{
    Play({"R", ".", ".", "."});
    Ref<Tile> old = At(0, 0);
    board->ApplyGravity();
    Step(5);
    Vec3 place = old->Owner().Position();
    Ref<Tile> bomb = board->ReplaceTile(old, {GeneratorType::RandomWrapped});
    // In the grid the fall is already over. The bomb takes the cell there, and on the screen the
    // place from which it has to fall on.
    EXPECT_EQ(Shown(), (Rows{".", ".", ".", "W"}));
    EXPECT_EQ(bomb->Owner().Position(), place);
    EXPECT_FALSE(old->Owner().IsActive());
    Step();
    EXPECT_LT(bomb->Owner().Position().y, place.y);
    Settle();
    EXPECT_EQ(bomb->Owner().Position(), board->PositionOf(0, 3));
}

TEST_F(ReplacementTest, OnlyOpenPlainCandiesMayBeReplaced)
{
    Play({"R P G+Vine", "Y+Curtain H ~", "B G Vase"});
    // Each bit of the mask shuts out the colour with that number. The letters come row by row.
    auto names = [&](int mask) {
        std::string names;
        for (auto& candy : board->GetCanReplaceCandy(mask)) names += TextOf(candy);
        return names;
    };
    EXPECT_EQ(names(0), "RPBG");
    EXPECT_EQ(names(1 << static_cast<int>(CandyColor::Purple)), "RBG");
    // The blue candy is listed as being replaced already, so it is not offered again.
    board->allReplaceingList = {At(0, 2)};
    EXPECT_EQ(names(0), "RPG");
}

TEST_F(ReplacementTest, TheLastMoveMayLeaveAPairOfSpecials)
{
    // These lines build on one another: what a level has had is remembered from one Play to the
    // next, so their order matters.
    EXPECT_EQ(SpecialsAfterLastMove(40, 1), 0) << "only before the first offer of more moves, and after the second";
    EXPECT_EQ(SpecialsAfterLastMove(40, 0), 2);
    EXPECT_EQ(SpecialsAfterLastMove(40, 0), 0) << "once a level";
    EXPECT_EQ(SpecialsAfterLastMove(40, 2), 2);
    EXPECT_EQ(SpecialsAfterLastMove(41, 0), 0) << "not in the level after it";
    // Nothing was given here, so the same level still gets its pair in the next line.
    EXPECT_EQ(SpecialsAfterLastMove(43, 0, {". Snow .", "R G B"}), 0) << "no two new ones lie side by side";
    EXPECT_EQ(SpecialsAfterLastMove(43, 0), 2);
}

} // namespace
} // namespace MatchGame::Tests
