/*
 * Takes a hit by stage: any stage but Vase2 gives way to the next, and Vase2 leaves the board.
 */
#include "game/match3/obstacles/candle.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Candle);

void Candle::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    bool isLast = type == MovableBlockType::Vase2;
    ShowExplosionFx(*board.fxPool, board.PositionOf(x, y));
    // Goes first because type must still name the stage that was hit.
    UpdateGameState(board.gameState);
    if (isLast)
        board.RemoveFromTiles(this);
    else
        PlaceNextStage(*this);
    board.PlaySound(isLast ? "Vase" : "vase2");
    board.TargetAction(this);
}

} // namespace MatchGame::Common
