/*
 * Plays a random idle motion between hits, after a delay of 3 at first and of 6 from then on. Each
 * run of SelectIdelAnimation sets the timer for the next.
 */
#include "game/match3/obstacles/tote_bag.h"

#include "engine/core/random.h"
#include "game/match3/board/board.h"
#include "game/match3/obstacles/item_flights.h"

namespace MatchGame::Common {

REGISTER_TYPE(ToteBagBlock);

void ToteBagBlock::Init()
{
    LeavingItemGiver::Init();
    // Init can run again on a reused piece, and a timer left over would start a second chain.
    m_GuideTimer.Cancel();
    m_GuideTimer = DelayAction(3, Bind(this, &ToteBagBlock::SelectIdelAnimation));
}

void ToteBagBlock::SelectIdelAnimation()
{
    animator->Play(Random::Between(1, 10) < 5 ? "Jump" : "Idle");
    m_GuideTimer = DelayAction(6, Bind(this, &ToteBagBlock::SelectIdelAnimation));
}

void ToteBagBlock::ShowHit()
{
    animator->Play("Shake");
}

void ToteBagBlock::SendItem(Cell from)
{
    SendDog(scene().PositionOf(from.x, from.y));
}

std::vector<Cell>& ToteBagBlock::Waiting()
{
    return scene().needToteBagBlockGoalPos;
}

} // namespace MatchGame::Common
