#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Stands in its cell and takes only one hit until the board has rested; those of fly candies come on top.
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

protected:
    virtual void TakeHit(const Hit& hit) = 0;
};

} // namespace MatchGame::Common
