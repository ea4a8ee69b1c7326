/*
 * A container over several cells that leaves the pacing of hits to its base and numbers its looks
 * by the layers gone.
 */
#pragma once

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// Five hits open it.
class SafeBox : public PacedContainer
{
    FIELDS(SafeBox, PacedContainer)
public:
    void Init() override;
    void CalculateTransform() override;

protected:
    void BreakOneLayer() override;

private:
    // Five layers give 1, and the last one gives 5.
    int Stage() const { return 6 - currentLayer(); } // 1 = untouched
    Ref<ObjectPool> GetFxPrefab() const;
};

class SafeBoxTile : public PartOf<SafeBox>
{
    FIELDS(SafeBoxTile, SpecialBlock)
};

} // namespace MatchGame::Common
