/*
 * Keeps a movable box whose open or shut state is in `runtimeType`, apart from the `type` it was
 * placed with. When gravity ends after a switch or a click, the state flips: the animation starts
 * at once and the sprite follows 0.1 seconds later. A hit takes the box off its tiles and, if a
 * goal asks for jewels, counts it and hands it to TargetAction.
 */
#include "game/match3/obstacles/jewel_box.h"

#include "engine/assets/assets.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(JewelBoxOpenBlock);

void JewelBoxOpenBlock::Init()
{
    MovableBlock::Init();
    // Turning changes only `runtimeType`, so each Init can start over from `type`.
    runtimeType = type;
    ShowState();
}

void JewelBoxOpenBlock::ShowState()
{
    mainSprite->SetSprite(Assets::Load<Sprite>(IsOpen() ? "CandyGame/JewelBoxOpenNew" : "CandyGame/JewelBoxCloseNew"));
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
    animator->SetTrigger(IsOpen() ? "Open" : "Close");
    // IsOpen() is read when the delay ends, so the sprite shows the state of that moment.
    DelayAction(0.1f, Bind(this, &JewelBoxOpenBlock::ShowState)); // when its lid begins to move
    if (IsOpen()) scene().PlaySound("JewelOpen");
}

void JewelBoxOpenBlock::JewelOpen()
{
    constexpr float seconds = 0.4f;
    scene().CountLater(seconds, {});
    Turn(MovableBlockType::JewelBoxOpen);
}

// --- Hits

void JewelBoxOpenBlock::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    board.RemoveFromTiles(this);
    board.ShowFx(board.fxPool->jewelBoxExplosion, Owner().Position());
    board.PlaySound("JewelBroken");
    if (!board.AsksFor(CollectItemType::Jewel)) return board.ReturnObject(this);
    UpdateGameState(board.gameState);
    board.TargetAction(this);
}

} // namespace MatchGame::Common
