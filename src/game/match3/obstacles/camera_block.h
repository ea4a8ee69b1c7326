#pragma once

#include "game/match3/obstacles/item_giver.h"

namespace MatchGame::Common {

// Takes a photo with each hit. It never leaves the board.
class CameraBlock : public ItemGiver
{
    FIELDS(CameraBlock, ItemGiver)
protected:
    CollectItemType Item() const override { return CollectItemType::Photo; }
    void GiveItem() override;
};

} // namespace MatchGame::Common
