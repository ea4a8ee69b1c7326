#include "game/match3/obstacles/snow.h"

#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(Snow);

// It counts for each layer it stood for.
void Snow::UpdateGameState(MatchGameState& state)
{
    for (std::optional left = type; left; left = KindOf(*left).next) state.AddSpecialBlock(*left);
}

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
