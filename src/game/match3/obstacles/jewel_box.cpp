#include "game/match3/obstacles/jewel_box.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(JewelBoxOpenBlock);

static constexpr float turnSeconds = 0.4f;

void JewelBoxOpenBlock::Init()
{
    MovableBlock::Init();
    runtimeType = type;
    ShowIdle();
}

void JewelBoxOpenBlock::Show(JewelState state)
{
    animatorObj->SetInteger("state", static_cast<int>(state));
}

// --- Open and closed

void JewelBoxOpenBlock::OnTerminusGravityEnd(OperationType operation)
{
    if (operation == OperationType::Switch || operation == OperationType::Click) SwitchMovableBlockType();
}

void JewelBoxOpenBlock::SwitchMovableBlockType()
{
    Turn(IsOpen() ? MovableBlockType::JewelBoxClose : MovableBlockType::JewelBoxOpen);
}

void JewelBoxOpenBlock::Turn(MovableBlockType to)
{
    runtimeType = to;
    Show(IsOpen() ? JewelState::Open : JewelState::Close);
    DelayAction(turnSeconds, Bind(this, &JewelBoxOpenBlock::ShowIdle));
    if (IsOpen()) scene().PlaySound("JewelOpen");
}

void JewelBoxOpenBlock::JewelOpen()
{
    Scenes::Board& board = scene();
    board.AddFlagCount(Scenes::Flag::StartFlyTile);
    board.DelayAction(turnSeconds, Bind(&board, [&board] { board.MinusFlagCount(Scenes::Flag::StartFlyTile); }));
    Turn(MovableBlockType::JewelBoxOpen);
}

// --- Hits

void JewelBoxOpenBlock::DestroyBlockInternal(const Hit&)
{
    Scenes::Board& board = scene();
    board.RemoveFromTiles(this);
    board.PlaySound("JewelBroken");
    if (!board.AsksFor(CollectItemType::Jewel)) return board.ReturnObject(this);
    UpdateGameState(board.gameState);
    board.TargetAction(this);
}

} // namespace MatchGame::Common
