/*
 * Bursts a row or a column from one cell outwards. `Explode` checks and marks the candy, then
 * starts `Sweep`, which blasts the centre and after that one cell on either side per step. Each
 * side has its own floor flag, so floor met on the left doesn't spread to the right.
 */
#include "game/match3/blast/sweeps.h"

#include "game/match3/pieces/special_candies.h"
#include "game/match3/pieces/surface.h"

namespace MatchGame::Scenes {

static constexpr double explodeInterval = 0.03; // s

void Sweeps::Explode(Cell from, StripeDirection direction, BlastOptions options)
{
    if (!board.IsInside(from.x, from.y)) return;
    if (auto candy = As<StripedCandy>(board.GetTile(from.x, from.y))) {
        // A second call for the same candy ends here unless `explodeMultiTimes` is set. A cell
        // without a striped candy is swept all the same.
        if (candy->exploded && !options.explodeMultiTimes) return;
        candy->exploded = true;
    }
    Cell step = direction == StripeDirection::Horizontal ? Cell(1, 0) : Cell(0, 1);
    board.ShowFx(board.fxPool->GetStripedCandyExplosionPool(direction), board.GetTileIndex(from.x, from.y));
    board.StartRoutine(Sweep(from, step, options.forceFloorEffect));
    board.PlaySound("LineVerticalHorizontal");
}

void Sweeps::Blast(const Ref<Tile>& tile, bool floorAffect)
{
    board.ExplodeTiles({.explosionType = ExplosionType::Bomb, .tiles = {tile}, .floorAffect = floorAffect});
}

Routine Sweeps::Sweep(Cell from, Cell step, bool forceFloorEffect)
{
    Busy sweeping = board.Unsettled(Flag::StripedBombExplode);
    Ref<Tile> centre = board.GetTile(from.x, from.y);
    bool beginsWithFloor = board.HasFloor(centre) || forceFloorEffect;
    bool hasFloor[] = {beginsWithFloor, beginsWithFloor};
    Blast(centre, forceFloorEffect);
    co_await Seconds(explodeInterval);

    for (int i = 1; i < std::max(board.Width(), board.Height()); ++i) {
        Cell sides[] = {from - step * i, from + step * i};
        bool isOver = true;
        for (int side = 0; side < 2; ++side) {
            Cell at = sides[side];
            isOver &= !board.IsInside(at.x, at.y);
            Ref<Tile> tile = board.GetTile(at.x, at.y);
            if (!board.CanExplodeTile(tile)) continue;
            // Read before the blast, which may change the piece, but added to the flag after it:
            // floor spreads from the next cell on.
            bool laysFloor = board.HasFloor(tile) && CouldExtendFloor(board, tile);
            Blast(tile, hasFloor[side]);
            hasFloor[side] |= laysFloor;
        }
        // In a row from x = 2 on a board 9 wide, this ends the sweep at i = 7, where -5 and 9 are
        // both outside.
        if (isOver) break;
        co_await Seconds(explodeInterval);
    }
}

} // namespace MatchGame::Scenes
