/*
 * Swaps a whole cushion for its torn stage, and bursts a torn one into cotton. Tearing counts at
 * once; bursting counts half a second later, together with the spreading effect.
 */
#include "game/match3/obstacles/cushion.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Cushion);

void Cushion::DestroyBlockInternal(const Hit&)
{
    if (type == MovableBlockType::Cushion)
        Tear();
    else
        Burst();
}

void Cushion::Tear()
{
    Board& board = scene();
    UpdateGameState(board.gameState);
    board.ShowFx(board.fxPool->movableCushion1Explosion, board.PositionOf(x, y));
    board.PlaySound("Cushion1");
    PlaceNextStage(*this, "Falling");
    board.ReturnObject(this);
}

void Cushion::Burst()
{
    Board& board = scene();
    // Place and surroundings are taken while the cushion still stands on the board.
    int index = board.GetTileIndex(x, y);
    auto around = board.AreaAround(pos(), pos());
    board.TakeOff(this);
    board.ShowFx(board.fxPool->movableCushion2Explosion, index);
    board.PlaySound("Cushion2");
    board.CreateCotton(around);
    // Bound to the board and given only the index, because the cushion has left by then. Its kind
    // is therefore named outright.
    board.CountLater(0.5f, Bind(&board, [&board, index] {
                         board.ShowFx(board.fxPool->cottonSpread, index);
                         board.PlaySound("SpreadCotton");
                         board.gameState.AddMovableBlock(MovableBlockType::Cushion2);
                         board.UpdateGoals();
                     }));
}

} // namespace MatchGame::Common
