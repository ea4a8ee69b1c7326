#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Cracks with the first hit and breaks with the second. Both count, each as its own kind.
class Candle : public MovableBlock
{
    FIELDS(Candle, MovableBlock)
public:
    void DestroyBlockInternal(const Hit& hit) override;
    bool FliesToGoal() const override { return false; }
};

} // namespace MatchGame::Common
