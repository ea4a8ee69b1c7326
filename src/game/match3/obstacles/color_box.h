#pragma once

#include "game/match3/obstacles/paced_block.h"

namespace MatchGame::Common {

// Of the candies that burst beside it only those of its colour dent it; any blast that reaches it does. Only its last
// stage counts.
class ColorBoxBlock : public PacedBlock
{
    FIELDS(ColorBoxBlock, PacedBlock, candyColor)
public:
    void Init() override;
    void SetUp(const SpecialBlockTile& cell) override { SetBoxColor(cell.candyColor); }
    void SetBoxColor(CandyColor color);
    bool ExtraDestroyLimit(const Hit& hit) override;

    CandyColor candyColor = CandyColor::Blue;

protected:
    void TakeHit(const Hit& hit) override;

private:
    void ChangeSprite();
    void Dent();
    void Burst();
};

} // namespace MatchGame::Common
