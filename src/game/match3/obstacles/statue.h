#pragma once

#include "game/match3/obstacles/paced_block.h"

namespace MatchGame::Common {

// Crumbles in up to three hits, without a sound. The last one sends it to its goal.
class Statue : public PacedBlock
{
    FIELDS(Statue, PacedBlock)
public:
    bool FliesToGoal() const override { return type == SpecialBlockType::Statue; }

protected:
    void TakeHit(const Hit& hit) override;
};

} // namespace MatchGame::Common
