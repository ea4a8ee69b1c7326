#pragma once

#include "engine/tween/tweens.h"
#include "game/match3/obstacles/strip.h"

namespace MatchGame::Common {

// Each hit melts it by one cell, down to its foot. The hit that leaves a single cell breaks it.
class IcePillarBigBlock : public Strip
{
    FIELDS(IcePillarBigBlock, Strip, rulerOrientation, rulerContent, rulerHead)
public:
    void PostProcess() override;

protected:
    void BreakOneLayer() override;

private:
    void Turn();
    void LayoutRuler(float cells);
    void Shrink(int cells);
    void Break();

    Ref<Object> rulerOrientation;     // in which it stands upright
    Ref<SpriteRenderer> rulerContent; // what lies between foot and head
    Ref<Object> rulerHead;
    float RulerSize = 0; // of a cell
    float shownCells = 0;
    Tween breakSequence;
};

class IcePillarSmallBlock : public PartOf<IcePillarBigBlock>
{
    FIELDS(IcePillarSmallBlock, SpecialBlock)
};

} // namespace MatchGame::Common
