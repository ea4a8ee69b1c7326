#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Crumbles in up to three hits, without a sound. The last one sends it to its goal.
class Statue : public SpecialBlock
{
    FIELDS(Statue, SpecialBlock)
public:
    void DestroyBlockInternal(const Hit& hit) override;
};

} // namespace MatchGame::Common
