/*
 * Empties one glass for each accepted hit and moves on to the next colour after each operation
 * that isn't None. A hit lowers the layer count and raises the goal at once, while RemoveGlass
 * follows later and, with the last glass, removes the whole cooler. Colour comes from the level's
 * list through colorStep, and both the skin and the test of neighbouring candies read it there.
 */
#include "game/match3/obstacles/wine_cooler.h"

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Common {

REGISTER_TYPE(WineCoolerBigBlock);
REGISTER_TYPE(WineCoolerSmallBlock);

void WineCoolerBigBlock::PostProcess()
{
    PacedContainer::PostProcess();
    colorStep = 0;
    bool hasWine = CurrentColor().has_value();
    for (auto& glass : glasses) glass->SetActive(hasWine);
    if (!hasWine) return Log::Error("酒柜颜色列表为空，请找关卡配置人员确认");
    UpdateWineSkin();
}

// --- Its colour

WineCoolerBigBlock::Wine WineCoolerBigBlock::CurrentColor() const
{
    auto& colors = dynamic_cast<const WineCoolerData&>(*BigObjData).colors;
    // The list repeats: with three colours, step 4 gives index 1.
    return colors.empty() ? Wine() : colors[colorStep % colors.size()];
}

void WineCoolerBigBlock::UpdateWineSkin()
{
    // Dereferences the colour, so callers must first make sure that there is one.
    auto color = static_cast<size_t>(*CurrentColor());
    sign->SetSprite(signs.at(color));
    for (auto& glass : glasses) glass->Child(0)->Get<SpriteRenderer>()->SetSprite(wines.at(color));
}

void WineCoolerBigBlock::OnTerminusGravityEnd(OperationType operation)
{
    if (operation == OperationType::None) return;
    Log::Debug("OnTerminusGravityEnd ==={0}", NameOf(operation));
    ChangeColor();
}

void WineCoolerBigBlock::ChangeColor()
{
    // While hidden or under a curtain it keeps its colour, and the step doesn't advance.
    if (!Owner().IsActive() || !CurrentColor() || scene().IsCoverCurtain(*BigObjData)) return;
    ++colorStep;
    UpdateWineSkin();
}

// --- Hits

bool WineCoolerBigBlock::Accepts(const Hit& hit) const
{
    if (!PacedContainer::Accepts(hit)) return false;
    if (!hit.isNeighbour) return true;
    auto candy = As<Candy>(hit.from);
    // Without colours this is false for every candy, as an empty optional equals no colour.
    return candy && candy->color == CurrentColor();
}

// The glass counts at once, and is emptied a little later, while the cooler shakes.
void WineCoolerBigBlock::BreakOneLayer()
{
    constexpr float emptiesAfter = 0.2f;
    Board& board = scene();
    // Lowered now rather than with the glass, so that hits within the delay each get a glass of
    // their own.
    SetCurrentLayer(currentLayer() - 1);
    board.gameState.AddObstacle(CollectItemType::Wine);
    board.UpdateGoals();
    Shake();
    // With eight layers, the first hit leaves 7 and gives number 1.
    int number = Layers - currentLayer();
    // The colour is captured at the hit, since it may change before the glass is emptied.
    board.CountLater(emptiesAfter, Bind(this, [this, number, wine = CurrentColor()] { RemoveGlass(number, wine); }));
}

void WineCoolerBigBlock::RemoveGlass(int number, Wine wine)
{
    Board& board = scene();
    // Both the number and the entries of glassOrder start at 1: number 1 reads 4, which is
    // glasses[3].
    auto& glass = glasses.at(glassOrder.at(number - 1) - 1);
    glass->SetActive(false);
    if (wine) board.ShowFx(board.fxPool->GetWineFxPool(*wine), glass->Position());
    if (number < Layers) return board.PlaySound("jiugui1");
    ExplodeLastCupAndBox();
    board.PlaySound("jiugui2");
}

void WineCoolerBigBlock::ExplodeLastCupAndBox()
{
    Board& board = scene();
    board.ShowFx(board.fxPool->GetSpecialBlockExplosion(SpecialBlockType::WineCooler), Owner().Position());
    ReturnObj();
    board.ApplyGravity();
}

} // namespace MatchGame::Common
