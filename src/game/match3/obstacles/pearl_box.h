#pragma once

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// Opens lock by lock. Out of the open box pearls fly onto the board.
class PearlBox : public PacedContainer
{
    FIELDS(PearlBox, PacedContainer)
public:
    void Init() override;

protected:
    void BreakOneLayer() override;

private:
    void ShowStage();
    void Open();
    Ref<ObjectPool> GetFxPrefab() const;
};

class PearlBoxTile : public PartOf<PearlBox>
{
    FIELDS(PearlBoxTile, SpecialBlock)
};

} // namespace MatchGame::Common
