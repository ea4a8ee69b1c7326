#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Tears with the first hit. The second one bursts it, and its cotton settles on all cells around.
class Cushion : public MovableBlock
{
    FIELDS(Cushion, MovableBlock)
public:
    void DestroyBlockInternal(const Hit& hit) override;
    ElementType GeneralElementType() const override { return ElementType::Cotton; }

private:
    void Tear();
    void Burst();
};

} // namespace MatchGame::Common
