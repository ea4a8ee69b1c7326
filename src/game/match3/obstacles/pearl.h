#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// A shell that opens in two steps; the third hit takes its pearl. One blast does no more than one of these, only fly
// candies go on at once.
class Pearl : public MovableBlock
{
    FIELDS(Pearl, MovableBlock)
public:
    bool ExtraDestroyLimit(const Hit& hit) override { return !isBreaking || hit.type == ExplosionType::Fly; }
    void DestroyBlockInternal(const Hit& hit) override;
    void UpdateGameState(MatchGameState& state) override;

private:
    void Open();
};

} // namespace MatchGame::Common
