/*
 * Supplies what sets the bone cans apart from other item givers: the flash when hit, the bone's
 * flight, the list of waiting cells and the final effect. The base class decides when these are
 * called.
 */
#include "game/match3/obstacles/bone_cans.h"

#include "game/match3/board/board.h"
#include "game/match3/obstacles/item_flights.h"

namespace MatchGame::Common {

REGISTER_TYPE(BoneCansBlock);

void BoneCansBlock::ShowHit()
{
    animator->SetTrigger("Flash");
    scene().PlaySound("BoneCansFlash");
}

// The item flies towards the middle of the board.
void BoneCansBlock::SendItem(Cell from)
{
    constexpr int middle = 5;
    // Columns 0 to 4 get 30 and those from 5 on get -30.
    float aside = from.x < middle ? 30 : -30;
    SendIcon(Item(), scene().PositionOf(from.x, from.y), {.above = 50, .opening = 0.15f, .aside = aside, .back = 80});
}

std::vector<Cell>& BoneCansBlock::Waiting()
{
    // A reference to the board's own list, so changes made through it reach the board.
    return scene().needBoneCansGoalPos;
}

void BoneCansBlock::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    ShowEffect(fxPool.BoneCansOpenPool, at);
    scene().PlaySound("BoneCansBroken");
}

} // namespace MatchGame::Common
