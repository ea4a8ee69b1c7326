#include "game/match3/blast/combos/combo.h"

#include "game/match3/blast/blasts.h"
#include "game/match3/blast/combos/color_bomb_combos.h"
#include "game/match3/blast/combos/fly_combos.h"
#include "game/match3/blast/combos/striped_combos.h"
#include "game/match3/blast/combos/two_color_bomb_combo.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Common {

Combo::Combo(Blasts& blasts, Ref<Tile> tileA, Ref<Tile> tileB)
    : tileA(tileA), tileB(tileB), blasts(blasts), board(blasts.board)
{
}

void Combo::Explode(std::vector<Cell> cells, ExplosionType type, bool floorAffect, bool explosionSelf)
{
    board.ExplodeTiles({.explosionType = type,
                        .tilesPos = std::move(cells),
                        .explosionSelf = explosionSelf,
                        .floorAffect = floorAffect});
}

std::vector<Cell> CellsBeside(Cell cell)
{
    return {cell + Cell(1, 0), cell + Cell(-1, 0), cell + Cell(0, 1), cell + Cell(0, -1)};
}

// --- Which combo two pieces make

namespace {

using Test = bool (*)(const Ref<Tile>&);
using Make = std::shared_ptr<Combo> (*)(Blasts&, const Ref<Tile>&, const Ref<Tile>&);

template<class T> std::shared_ptr<Combo> New(Blasts& blasts, const Ref<Tile>& tileA, const Ref<Tile>& tileB)
{
    return std::make_shared<T>(blasts, tileA, tileB);
}
bool IsAnything(const Ref<Tile>&)
{
    return true;
}
bool IsCandyOrBlank(const Ref<Tile>& tile)
{
    return Is<Candy>(tile) || Is<Blank>(tile);
}

// The first row that fits decides, whichever of the two comes first.
constexpr struct
{
    Test one, other;
    Make make;
} table[] = {
    {Is<CandyColorBomb>, Is<CandyColorBomb>, New<TwoColorBombCombo>},
    {Is<CandyColorBomb>, Is<WrappedCandy>, New<ColorBombWithWrappedCandyCombo>},
    {Is<CandyColorBomb>, Is<StripedCandy>, New<ColorBombWithStripedCandyCombo>},
    {Is<CandyColorBomb>, Is<FlyCandy>, New<ColorBombWithFlyCandyCombo>},
    {Is<CandyColorBomb>, IsCandyOrBlank, New<ColorBombWithCandyCombo>},
    {Is<WrappedCandy>, Is<StripedCandy>, New<WrappedWithStripedCandyCombo>},
    {Is<FlyCandy>, Is<StripedCandy>, New<FlyCandyWithStripedCandyCombo>},
    {Is<FlyCandy>, Is<WrappedCandy>, New<FlyCandyWithWrappedCandyCombo>},
    {Is<WrappedCandy>, IsAnything, New<WrappedCandyCombo>},
    {Is<StripedCandy>, IsAnything, New<StripedCandyCombo>},
    {Is<FlyCandy>, Is<FlyCandy>, New<DoubleFlyCandyCombo>},
    {Is<FlyCandy>, IsAnything, New<FlyCandyCombo>},
};

} // namespace

std::shared_ptr<Combo> ComboDetector::GetCombo(Blasts& blasts, const Ref<Tile>& tileA, const Ref<Tile>& tileB,
                                               SwapPriority& swapPriority)
{
    swapPriority = SwapPriority::NormalSwap;
    for (auto& row : table) {
        if (!(row.one(tileA) && row.other(tileB)) && !(row.other(tileA) && row.one(tileB))) continue;
        bool areBoth = IsSpecialCandy(tileA) && IsSpecialCandy(tileB);
        swapPriority = areBoth ? SwapPriority::DoubleBoosterSwap : SwapPriority::SingleBoosterSwap;
        return row.make(blasts, tileA, tileB);
    }
    return nullptr;
}

std::shared_ptr<Combo> ComboDetector::GetCombo(Blasts& blasts, const Ref<Tile>& tileA, const Ref<Tile>& tileB)
{
    SwapPriority ignored;
    return GetCombo(blasts, tileA, tileB, ignored);
}

} // namespace MatchGame::Common
