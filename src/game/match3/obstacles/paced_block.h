#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Never wears out, but takes only one hit until the board has rested; those of fly candies come on top.
class PacedBlock : public SpecialBlock
{
    FIELDS(PacedBlock, SpecialBlock)
public:
    bool ExtraDestroyLimit(const Hit& hit) override { return !Breaking || hit.type == ExplosionType::Fly; }
    void DestroyBlockInternal(const Hit& hit) final
    {
        Breaking |= hit.type != ExplosionType::Fly;
        TakeHit(hit);
    }
    int HitsLeft() const override { return 10; } // as many as there may be fly candies
    void InitSubSprite() override {}             // it is made of several pictures
    void UpdateLayerOrder() override
    {
        for (Renderer* part : Owner().GetAllBelow<Renderer>(true)) part->SetOrder(12 - y);
    }

protected:
    virtual void TakeHit(const Hit& hit) = 0;
};

} // namespace MatchGame::Common
