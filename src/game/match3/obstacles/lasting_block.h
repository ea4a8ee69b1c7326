#pragma once

#include "game/match3/obstacles/paced_block.h"

namespace MatchGame::Common {

// Gives something away at each hit, and never wears out.
class LastingBlock : public PacedBlock
{
    FIELDS(LastingBlock, PacedBlock)
public:
    int HitsLeft() const override { return 10; } // as many as there may be fly candies
    void InitSubSprite() override {}             // it is made of several pictures
    void UpdateLayerOrder() override
    {
        for (Renderer* part : Owner().GetAllBelow<Renderer>(true)) part->SetOrder(12 - y);
    }
};

} // namespace MatchGame::Common
