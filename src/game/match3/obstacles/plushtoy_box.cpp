/*
 * Holds a toy picked at random and loses a layer with each hit until one is left, which is the
 * bare toy. From then on each end of gravity looks for a part of it with only unbreakable blocks
 * below. That part is sent to the goal, and the rest of the box is returned.
 */
#include "game/match3/obstacles/plushtoy_box.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/random.h"

namespace MatchGame::Common {

REGISTER_TYPE(PlushtoyBox);
REGISTER_TYPE(PlushtoyBoxTile);

void PlushtoyBox::Init()
{
    PacedContainer::Init();
    plushToytype = Random::Between(0, 2);
    ShowStage();
}

void PlushtoyBox::ShowStage()
{
    static constexpr std::string_view toys[] = {"duck", "elp", "bear"};
    Show(Format("CandyGame/{0}{1}", toys[plushToytype], currentLayer()));
}

void PlushtoyBox::CalculateTransform()
{
    PacedContainer::CalculateTransform();
    // Runs after the base class has placed the box, so that an open toy gets its offset at each
    // recalculation.
    UpdateLayerOrder();
}

void PlushtoyBox::UpdateLayerOrder()
{
    PacedContainer::UpdateLayerOrder();
    if (IsOpen()) sprite->Owner().SetLocalPosition({0, -0.1f, 0});
}

// --- Hits

Ref<ObjectPool> PlushtoyBox::GetFxPrefab() const
{
    const MatchEffectPool& fx = *scene().fxPool;
    return PickPool(
        {nullptr, nullptr, fx.plushtoy4Explosion, fx.plushtoy3Explosion, fx.plushtoy2Explosion, fx.plushtoy1Explosion},
        currentLayer());
}

void PlushtoyBox::BreakOneLayer()
{
    Board& board = scene();
    board.ShowFx(GetFxPrefab(), Owner().Position());
    // Effect and sound go by the layers before the hit: 5 layers play SafeBox1, and 2 layers play
    // SafeBox4.
    board.PlaySound(Format("SafeBox{0}", 6 - currentLayer()));
    SetCurrentLayer(currentLayer() - 1);
    ShowStage();
    Shake();
}

// --- The toy

void PlushtoyBox::OnGravityEnd()
{
    PacedContainer::OnGravityEnd();
    if (Tiles.empty()) return;
    CalculateTransform();
    if (IsOpen()) scene().CountLater(0.05f, Bind(this, &PlushtoyBox::CheckPlushToy));
}

// True if there are only unbreakable blocks below it.
static bool IsLowestInColumn(const Tile& part)
{
    Board& board = Tile::scene();
    // With a height of 9 and unbreakable blocks in rows 7 and 8, `y` goes from 8 to 6, so a part
    // in row 6 is the lowest.
    int y = board.Height() - 1;
    while (y > part.y && Is<Unbreakable>(board.GetTile(part.x, y))) --y;
    return y == part.y;
}

void PlushtoyBox::CheckPlushToy()
{
    auto lowest = std::ranges::find_if(Tiles, [](auto& part) { return IsLowestInColumn(*part); });
    if (lowest != Tiles.end()) Collect(*lowest);
}

// Sends the toy to its goal, looking as it does now.
void PlushtoyBox::Collect(Ref<Tile> part)
{
    Board& board = scene();
    board.gameState.AddSpecialBlock(SpecialBlockType::PlushtoyBox);
    board.RemoveFromTiles(part);
    // `part` is a copy of the entry, so it outlives this erase. ReturnObj no longer finds it among
    // the tiles, and it can go on to the goal.
    std::erase(Tiles, part);
    board.TargetAction(part);
    ReturnObj();
    board.UpdateGoals();
    board.ApplyGravity();
}

} // namespace MatchGame::Common
