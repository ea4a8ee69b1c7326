/*
 * Takes two hits, with `type` itself as the damage state. The first one only starts a shake, and a
 * timer turns Juice1 into Juice2 at its end; a hit on Juice2 counts, updates the goals and takes
 * the block off.
 */
#include "game/match3/obstacles/juice.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Juice);

void Juice::Created()
{
    MovableBlock::Created();
    // SwitchState overwrites `type`, so the first value is kept here for each Init.
    typeForInit = type;
}

void Juice::Init()
{
    MovableBlock::Init();
    SwitchState(typeForInit);
}

void Juice::SwitchState(MovableBlockType state)
{
    type = state;
    mainSprite->SetSprite(type == MovableBlockType::Juice1 ? juice1 : juice2);
}

void Juice::DestroyBlockInternal(const Hit&)
{
    if (type == MovableBlockType::Juice1) return Shake();
    Board& board = scene();
    ShowExplosionFx(*board.fxPool);
    UpdateGameState(board.gameState);
    board.UpdateGoals();
    board.PlaySound("yilaguan1");
    board.TakeOff(this);
}

// If it is hit again while it shakes, the shaking starts anew.
void Juice::Shake()
{
    constexpr float fizzesAfter = 0.15f, seconds = 0.4f;
    animator->SetTrigger("Shake");
    scene().PlaySound("yilaguan2");
    // Both timers are dropped first: a second hit at 0.3 seconds moves the change to Juice2 from
    // 0.4 to 0.7.
    fizzing.Cancel();
    shaking.Cancel();
    fizzing = DelayAction(fizzesAfter, Bind(this, [this] { ShowExplosionFx(*scene().fxPool); }));
    shaking = DelayAction(seconds, Bind(this, [this] { SwitchState(MovableBlockType::Juice2); }));
}

} // namespace MatchGame::Common
