#pragma once

#include "game/match3/obstacles/paced_block.h"

namespace MatchGame::Common {

// One to three layers. Each counts.
class Snow : public PacedBlock
{
    FIELDS(Snow, PacedBlock)
public:
    void UpdateGameState(MatchGameState& state) override;
    bool FliesToGoal() const override { return false; }

protected:
    void TakeHit(const Hit& hit) override;
};

} // namespace MatchGame::Common
