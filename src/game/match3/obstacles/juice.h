#pragma once

#include "engine/core/timer.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// The first hit shakes it until it is about to burst, the second one opens it. Only that counts.
class Juice : public MovableBlock
{
    FIELDS(Juice, MovableBlock, juice1, juice2)
public:
    void Init() override;
    void DestroyBlockInternal(const Hit& hit) override;
    int HitsLeft() const override { return type == MovableBlockType::Juice1 ? 2 : 1; }

    Ptr<Sprite> juice1, juice2; // whole, and shaken

protected:
    void Created() override;

private:
    void SwitchState(MovableBlockType state);
    void Shake();

    MovableBlockType typeForInit = MovableBlockType::Juice1; // its template's
    TimerHandle fizzing, shaking;
};

} // namespace MatchGame::Common
