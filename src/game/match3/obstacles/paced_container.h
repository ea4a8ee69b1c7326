#pragma once

#include "game/match3/obstacles/container.h"

namespace MatchGame::Common {

// Takes one hit until the board has rested. Those of fly candies all count, unless another one came first.
class PacedContainer : public Container
{
    FIELDS(PacedContainer, Container)
public:
    void TakeHit(const Hit& hit) final
    {
        if (IsBreaking || !Accepts(hit)) return;
        IsBreaking = hit.type != ExplosionType::Fly;
        BreakOneLayer();
    }

protected:
    virtual bool Accepts(const Hit&) const { return currentLayer() > 0; }
    virtual void BreakOneLayer() = 0;
};

} // namespace MatchGame::Common
