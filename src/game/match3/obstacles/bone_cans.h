#pragma once

#include "game/match3/obstacles/item_giver.h"

namespace MatchGame::Common {

// Each hit lifts the lid, and a bone comes out.
class BoneCansBlock : public LeavingItemGiver
{
    FIELDS(BoneCansBlock, LeavingItemGiver)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;

protected:
    CollectItemType Item() const override { return CollectItemType::Bone; }
    void ShowHit() override;
    void SendItem(Cell from) override;
    std::vector<Cell>& Waiting() override;
};

} // namespace MatchGame::Common
