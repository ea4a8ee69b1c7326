#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// One to three layers. Each hit takes one, and each layer counts.
class Snow : public SpecialBlock
{
    FIELDS(Snow, SpecialBlock)
public:
    void DestroyBlockInternal(const Hit& hit) override;
};

} // namespace MatchGame::Common
