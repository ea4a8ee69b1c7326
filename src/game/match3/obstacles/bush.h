#pragma once

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// Each hit thins it. When the last leaves fall, monsters come out over the cells it stood on and those around.
class Bush : public PacedContainer
{
    FIELDS(Bush, PacedContainer)
public:
    void Init() override;

protected:
    void BreakOneLayer() override;

private:
    void ShowBubble();
};

class BushTile : public PartOf<Bush>
{
    FIELDS(BushTile, SpecialBlock)
public:
    ElementType GeneralElementType() const override { return ElementType::Lawn; }
};

} // namespace MatchGame::Common
