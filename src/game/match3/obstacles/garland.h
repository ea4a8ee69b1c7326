#pragma once

#include "game/match3/obstacles/strip.h"

namespace MatchGame::Common {

// Wreaths in a row, tied to one another. Each hit takes the one furthest from the head; the head goes last, and the
// garland counts.
class GarlandBigBlock : public Strip
{
    FIELDS(GarlandBigBlock, Strip, garlandOrientation, garlandPrefab, garlandHeadPrefab, tiePrefab,
           garlandShakeDuration)
public:
    void PostProcess() override;

protected:
    void BreakOneLayer() override;

private:
    void InitUI();
    Ref<Object> Hang(const Object& prefab, Vec3 place) const;
    void RemoveLastPiece();
    void Ripple();

    Ref<Object> garlandOrientation; // all of it hangs below
    Ref<Object> garlandPrefab, garlandHeadPrefab, tiePrefab;
    float garlandShakeDuration = 0.2f;    // s; from one wreath to the next
    std::vector<Ref<Object>> garlandList; // the head first
    std::vector<Ref<Object>> tieList;     // each holds the wreath of the same place and the next
};

class GarlandSmallBlock : public PartOf<GarlandBigBlock>
{
    FIELDS(GarlandSmallBlock, SpecialBlock)
};

} // namespace MatchGame::Common
