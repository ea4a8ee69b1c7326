/*
 * Loses one layer with each hit that PacedContainer lets through. While layers are left, the box
 * shows the sprite for their number and shakes; the last hit counts the box, sends pearls from its
 * first tile and returns it.
 */
#include "game/match3/obstacles/pearl_box.h"

#include "engine/core/format.h"
#include "game/match3/hud/game_ui.h"

namespace MatchGame::Common {

REGISTER_TYPE(PearlBox);
REGISTER_TYPE(PearlBoxTile);

void PearlBox::Init()
{
    PacedContainer::Init();
    ShowStage();
}

void PearlBox::ShowStage()
{
    Show(Format("CandyGame/PearlBox{0}", currentLayer()));
}

Ref<ObjectPool> PearlBox::GetFxPrefab() const
{
    const MatchEffectPool& fx = *scene().fxPool;
    return PickPool({fx.pearlbox1Explosion, fx.pearlbox2Explosion, fx.pearlbox3Explosion, fx.pearlbox4Explosion},
                    currentLayer());
}

void PearlBox::BreakOneLayer()
{
    Board& board = scene();
    // Lowered first, because the effect, the check for zero and the sprite all go by the layers
    // left.
    SetCurrentLayer(currentLayer() - 1);
    board.ShowFx(GetFxPrefab(), Owner().Position());
    if (currentLayer() == 0) return Open();
    ShowStage();
    Shake();
    board.PlaySound("BushLayerDown");
}

// The goal of its pearls may be ticked once no box is left that could bring more.
static void TickPearlGoal(Board& board)
{
    if (!board.gameUi) return;
    auto pearls = board.gameUi->goalUi->GetGoalUiElement(MovableBlockType::MovableSnow);
    auto boxes = board.gameUi->goalUi->GetGoalUiElement(SpecialBlockType::PearlBox);
    // A level may lack one of the two goals; then there is nothing to tick.
    if (!pearls || !boxes) return;
    pearls->showCompleteStick = boxes->isCompleted;
    board.UpdateGoals();
}

void PearlBox::Open()
{
    Board& board = scene();
    board.gameState.AddSpecialBlock(SpecialBlockType::PearlBox);
    board.UpdateGoals();
    // The callback is bound to the board, since the box itself is given back below, before the
    // pearls are on their way.
    board.SpawnMultiPearlAsync(Tiles.front(), Bind(&board, [&board] { TickPearlGoal(board); }));
    board.PlaySound("BushBroken");
    ReturnObj();
}

} // namespace MatchGame::Common
