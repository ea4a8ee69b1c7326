#include "game/match3/obstacles/snow.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Snow);

void Snow::TakeHit(const Hit&)
{
    Board& board = scene();
    bool isLast = type == SpecialBlockType::Snow;
    UpdateGameState(board.gameState);
    ShowExplosionFx(*board.fxPool);
    if (isLast)
        board.RemoveFromTiles(this);
    else
        PlaceNextStage(*this);
    board.PlaySound(isLast ? "Snow" : "snow2");
    board.TargetAction(this);
}

} // namespace MatchGame::Common
