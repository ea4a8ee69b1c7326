/*
 * Bursts squares of cells around a wrapped candy. `Explode` and `ExplodeTwo` first pass through
 * `Arm`, which refuses a candy that has fired, and then start a routine that hands the cells of
 * `Ring` to `Wave`. Both routines hold a flag on the board while they run; its release calls
 * gravity.
 */
#include "game/match3/blast/wrapped_blast.h"

#include <cstdlib>

#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

static constexpr double waveInterval = 0.03; // s

// The cells of a square around `centre`, but for those of a smaller square, and for the corners: there the two
// distances add up to more than `sum`.
static std::vector<Cell> Ring(Cell centre, int reach, int sum, int innerReach = -1)
{
    // With reach 1 and sum 2 this gives all 9 cells, as an `innerReach` of -1 leaves nothing out.
    // Reach 2, sum 4, inner 1 gives the 16 cells around those; reach 3, sum 5, inner 2 gives 24
    // less the 4 corners, whose distances add up to 6. Cells outside of the board are not filtered
    // out here.
    std::vector<Cell> cells;
    for (int dx = -reach; dx <= reach; ++dx) {
        for (int dy = -reach; dy <= reach; ++dy) {
            bool isInner = std::abs(dx) <= innerReach && std::abs(dy) <= innerReach;
            if (!isInner && std::abs(dx) + std::abs(dy) <= sum) cells.push_back(centre + Cell(dx, dy));
        }
    }
    return cells;
}

void WrappedBlast::Wave(const std::vector<Cell>& cells, bool floorEffect)
{
    board.ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = cells, .floorAffect = floorEffect});
}

// Only a wrapped candy is marked; with any other piece, or none, in the cell the blast still goes
// off. For two candies `isBlastPending` stays up until `ExplodeBoth` has waited its second.
bool WrappedBlast::Arm(int x, int y, const BlastOptions& options, bool isTwo)
{
    if (!board.IsInside(x, y)) return false;
    if (auto candy = As<WrappedCandy>(board.GetTile(x, y))) {
        if (candy->exploded && !options.explodeMultiTimes) return false;
        candy->exploded = true;
        candy->isBlastPending = isTwo;
    }
    return true;
}

void WrappedBlast::Explode(int x, int y, BlastOptions options)
{
    if (!Arm(x, y, options, false)) return;
    board.StartRoutine(ExplodeOne({x, y}, options.forceFloorEffect));
    board.PlaySound("CandyWrap");
}

void WrappedBlast::ExplodeTwo(int x, int y, const Ref<Tile>& other, BlastOptions options)
{
    if (!Arm(x, y, options, true)) return;
    board.StartRoutine(ExplodeBoth({x, y}, other, options.forceFloorEffect));
    board.PlaySound("CandyWrap");
}

Routine WrappedBlast::ExplodeOne(Cell centre, bool floorEffect)
{
    Busy bursting = board.Unsettled(Flag::StripedBombExplode);
    board.ShowFx(board.fxPool->wrappedCandyExplosion, board.GetTileIndex(centre.x, centre.y));
    Wave(Ring(centre, 1, 2), floorEffect);
    co_await Seconds(waveInterval);
    Wave({}, floorEffect); // no cells; only plays the sound again
}

Routine WrappedBlast::ExplodeBoth(Cell centre, Ref<Tile> other, bool floorEffect)
{
    Busy bursting = board.Unsettled(Flag::StripedBombExplode);
    int index = board.GetTileIndex(centre.x, centre.y);
    board.ShowFx(board.fxPool->twowrappedCandyExplosionNew, index);
    board.PlaySound("tworainbow");
    if (other) board.TakeOff(other);
    co_await Seconds(1);

    // Looked up again after the wait, since another piece, or none, may be in the cell by now.
    if (auto candy = As<WrappedCandy>(board.GetTile(index))) candy->isBlastPending = false;
    board.ShowFx(board.fxPool->twowrappedCandyExplosionEffect, index);
    board.BuzzRootObject(0.2f);
    Wave(Ring(centre, 1, 2), floorEffect);
    co_await Seconds(waveInterval);
    Wave(Ring(centre, 2, 4, 1), floorEffect);
    co_await Seconds(waveInterval);
    Wave(Ring(centre, 3, 5, 2), floorEffect);
    board.PlaySound("shuangzhadan");
}

} // namespace MatchGame::Scenes
