#pragma once

#include <array>
#include <optional>

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// Eight glasses of wine whose colour changes with each move. Blasts in its cells empty one, and so do candies of that
// colour beside it.
class WineCoolerBigBlock : public PacedContainer
{
    FIELDS(WineCoolerBigBlock, PacedContainer, glasses, wines, signs, sign)
public:
    void PostProcess() override;
    void OnTerminusGravityEnd(OperationType operation) override;

protected:
    bool Accepts(const Hit& hit) const override;
    void BreakOneLayer() override;

private:
    using Wine = std::optional<CandyColor>;
    Wine CurrentColor() const; // none when the level names no colours
    void ChangeColor();
    void UpdateWineSkin();
    void RemoveGlass(int number, Wine wine);
    void ExplodeLastCupAndBox();

    static constexpr std::array glassOrder{4, 8, 3, 7, 2, 6, 1, 5}; // in which they are emptied

    std::vector<Ref<Object>> glasses;      // four above, four below; in each its wine
    std::vector<Ptr<Sprite>> wines, signs; // by colour
    Ref<SpriteRenderer> sign;
    size_t colorStep = 0;
};

class WineCoolerSmallBlock : public PartOf<WineCoolerBigBlock>
{
    FIELDS(WineCoolerSmallBlock, SpecialBlock)
};

} // namespace MatchGame::Common
