/*
 * Wears a bush down layer by layer. Each break shows the picture of the layer left, and the last
 * one bursts the bush and may release a monster.
 */
#include "game/match3/obstacles/bush.h"

#include <optional>

#include "engine/core/format.h"

namespace MatchGame::Common {

REGISTER_TYPE(Bush);
REGISTER_TYPE(BushTile);

void Bush::Init()
{
    PacedContainer::Init();
    Show("CandyGame/Bush");
}

void Bush::BreakOneLayer()
{
    SetCurrentLayer(currentLayer() - 1);
    // From 2 layers to 1 the picture becomes Bush1; at 0 there is none to show.
    if (currentLayer() == 0) return ShowBubble();
    Show(Format("CandyGame/Bush{0}", currentLayer()));
    Shake();
    scene().PlaySound("BushLayerDown");
}

void Bush::ShowBubble()
{
    Board& board = scene();
    std::optional<Area> infested;
    // Read while the bush still has its tiles; with fewer than four no monster comes.
    if (Tiles.size() >= 4) infested = board.AreaAround(Tiles[0]->pos(), Tiles[3]->pos());
    board.ShowFx(board.fxPool->bushBubblePool, Owner().Position());
    board.PlaySound("BushBroken");
    ReturnObj();
    // Bound to the board, and with the area copied, because the bush has already been returned
    // when this runs.
    board.CountLater(0.01f, Bind(&board, [&board, infested] {
                         board.gameState.AddSpecialBlock(SpecialBlockType::Bush);
                         if (infested) board.CreateMonster(*infested);
                         board.UpdateGoals();
                     }));
}

} // namespace MatchGame::Common
