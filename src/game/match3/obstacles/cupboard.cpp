/*
 * Keeps door and plates in one layer count. TakeHit lowers it, refreshes the picture and then
 * breaks whatever that layer stood for. The door sets IsBreaking, which turns further hits away;
 * the last plate takes the whole cupboard off the board.
 */
#include "game/match3/obstacles/cupboard.h"

#include <algorithm>

namespace MatchGame::Common {

REGISTER_TYPE(Cupboard);
REGISTER_TYPE(CupboardTile);

// The door is one more layer.
void Cupboard::PostProcess()
{
    // With 3 plates this is 4: layer 4 means a closed door, 3 to 1 the plates left.
    Layers = dynamic_cast<const CupboardData&>(*BigObjData).plateNum + 1;
    Container::PostProcess();
    UpdateUI();
}

void Cupboard::UpdateUI()
{
    door->SetActive(HasDoor());
    for (int i = 0; i < static_cast<int>(plates.size()); ++i) plates[i]->SetActive(i < PlatesLeft());
}

void Cupboard::TakeHit(const Hit&)
{
    if (IsBreaking || currentLayer() < 1) return;
    // Must be read before the layer drops, as HasDoor compares the two counts.
    bool hadDoor = HasDoor();
    SetCurrentLayer(currentLayer() - 1);
    UpdateUI();
    hadDoor ? BreakDoor() : BreakPlate();
}

void Cupboard::BreakDoor()
{
    Board& board = scene();
    IsBreaking = true;
    board.ShowFx(board.fxPool->cupboardDoorBreakPool, Owner().Position());
    board.PlaySound("Cupboard");
    Shake();
}

void Cupboard::BreakPlate()
{
    Board& board = scene();
    // The count has dropped already, so it is the index of the broken plate: from 3 to 2 breaks
    // plates[2]. The cap covers data with more plates than the picture has.
    int broken = std::min(PlatesLeft(), static_cast<int>(plates.size()) - 1);
    board.ShowFx(board.fxPool->plateBreakPool, plates[broken]->Position());
    board.gameState.AddObstacle(CollectItemType::Plate);
    board.UpdateGoals();
    if (PlatesLeft() > 0) {
        Shake();
        return board.PlaySound("CupboardPlateBroken");
    }
    board.ShowFx(board.fxPool->cupboardBreakPool, Owner().Position());
    board.PlaySound("Cupboard");
    ReturnObj();
    board.ApplyGravity();
}

} // namespace MatchGame::Common
