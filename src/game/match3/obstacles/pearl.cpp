/*
 * Handles a hit by the shell's `type`: Pearl3 just leaves its tiles, and an earlier stage is
 * replaced with a new block of the next one. In both cases the old block counts and goes to
 * TargetAction.
 */
#include "game/match3/obstacles/pearl.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Pearl);

void Pearl::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    UpdateGameState(board.gameState);
    if (type == MovableBlockType::Pearl3)
        board.RemoveFromTiles(this);
    else
        Open();
    board.PlaySound("Pearl");
    board.TargetAction(this);
}

// For goals, the pearl that was inside is `Pearl4`.
void Pearl::UpdateGameState(MatchGameState& state)
{
    MovableBlock::UpdateGameState(state);
    if (type == MovableBlockType::Pearl3) state.AddMovableBlock(MovableBlockType::Pearl4);
}

void Pearl::Open()
{
    Board& board = scene();
    bool isShut = type == MovableBlockType::Pearl;
    board.ShowFx(isShut ? board.fxPool->movablePearl2Explosion : board.fxPool->movablePearlExplosion,
                 board.PositionOf(x, y));
    auto next = As<Pearl>(PlaceNextStage(*this, "Falling"));
    // Marked as breaking from the start, so that ExtraDestroyLimit refuses the rest of the blast
    // that opened the stage before.
    next->isBreaking = true;
    next->explosionIdList = explosionIdList;
}

} // namespace MatchGame::Common
