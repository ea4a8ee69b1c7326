#pragma once

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// The side from which a strip is taken apart
enum class DirectionType : int32_t
{
    FromTop,
    FromBottom,
    FromLeft,
    FromRight
};
ENUM_NAMES(DirectionType, FromTop, FromBottom, FromLeft, FromRight)

// Lies along a row or a column. Each hit frees the cell at one end, whichever was hit.
class Strip : public PacedContainer
{
    FIELDS(Strip, PacedContainer)
public:
    void CalculateTransform() override; // to its cell `IconIndex`
    bool HasCenterPoint() const override { return false; }

protected:
    bool Accepts(const Hit&) const override { return !Tiles.empty(); }
    const StripData& Data() const { return dynamic_cast<const StripData&>(*BigObjData); }
    DirectionType Direction() const; // from the bottom where there is no such side
    bool IsTakenFromFirst() const;   // of its tiles
    void DestroyNextTile();
    void RefreshGoal(SpecialBlockType type);
};

} // namespace MatchGame::Common
