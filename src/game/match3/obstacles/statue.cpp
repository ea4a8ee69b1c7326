#include "game/match3/obstacles/statue.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Statue);

void Statue::TakeHit(const Hit&)
{
    Board& board = scene();
    UpdateGameState(board.gameState);
    ShowExplosionFx(*board.fxPool);
    if (type == SpecialBlockType::Statue)
        board.RemoveFromTiles(this);
    else
        PlaceNextStage(*this);
    board.TargetAction(this);
}

} // namespace MatchGame::Common
