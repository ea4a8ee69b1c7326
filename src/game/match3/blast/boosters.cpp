/*
 * Carries out an armed booster on the chosen piece. `Make` picks the class, and `Resolve` starts
 * the effect and the burst that belongs to it. Rockets burst their cells one by one from a
 * routine, timed to match an effect that runs separately. The bomb and the wand burst from a
 * callback of their effect, and the colour bomb hands over to a combo. Callbacks may run after the
 * tap has been handled, so they keep the booster alive themselves.
 */
#include "game/match3/blast/boosters.h"

#include <cmath>

#include "engine/animation/skeleton.h"
#include "engine/core/lease.h"
#include "engine/render/screen.h"
#include "game/match3/blast/combos/combo.h"
#include "game/match3/blast/effects.h"
#include "game/match3/pieces/surface.h"
#include "game/ui/ui_adapter.h"

namespace MatchGame::Scenes {

// The names cross over: `Lollipop` and `Switch` give the two rockets, while `LollipopBooster`
// serves `MagicWand`.
std::shared_ptr<CandyBooster> CandyBooster::Make(Blasts& blasts, BoosterType type)
{
    auto item = [&](GeneratorType special) { return std::make_shared<BoardItemBooster>(blasts, special); };
    switch (type) {
    case BoosterType::Lollipop: return std::make_shared<HorizontalBombBooster>(blasts);
    case BoosterType::Bomb: return std::make_shared<BombBooster>(blasts);
    case BoosterType::Switch: return std::make_shared<VerticalBombBooster>(blasts);
    case BoosterType::ColorBomb: return std::make_shared<ColorBombBooster>(blasts);
    case BoosterType::MagicWand: return std::make_shared<LollipopBooster>(blasts);
    case BoosterType::BoardHorizontalBomb: return item(GeneratorType::RandomHorizontalStriped);
    case BoosterType::BoardVerticalBomb: return item(GeneratorType::RandomVerticalStriped);
    case BoosterType::BoardRoundBomb: return item(GeneratorType::RandomWrapped);
    case BoosterType::BoardColorBomb: return item(GeneratorType::ColorBomb);
    case BoosterType::BoardFlyBomb: return item(GeneratorType::Fly);
    default: return nullptr;
    }
}

// --- Rockets

void RocketBooster::Resolve(const Ref<Tile>& tile)
{
    Cell cell = tile->pos();
    ShowRocket(cell);
    board.StartRoutine(ExplodeNew(WayThrough(cell)));
}

float RocketBooster::ScaleWithHeight() const
{
    auto adapter = board.UIAdapter();
    return adapter ? adapter->ScaleWithHeight() : 1;
}

double RocketBooster::Span(int steps, double first, double last) const
{
    return std::abs(last - first) * (steps > 1 ? steps / (steps - 1) : 1);
}

// `flying` lives as long as the routine, so the board counts as unsettled until the wait after the
// last cell is over.
Routine RocketBooster::ExplodeNew(Way way)
{
    Busy flying = board.Unsettled(Flag::StripedBombExplode);
    bool floorAffect = false;
    board.PlaySound("LineVerticalHorizontal");
    co_await Seconds(way.firstWait);
    for (Cell cell : way.cells) {
        Ref<Tile> tile = board.GetTile(cell.x, cell.y);
        // Read before the burst, which may change the tile, but added only after it. If the third
        // cell is the first to lay floor, cells one to three burst without `floorAffect` and the
        // fourth onwards with it.
        bool laysFloor = board.HasFloor(cell.x, cell.y) && CouldExtendFloor(board, tile);
        board.ExplodeTiles(
            {.explosionType = ExplosionType::Bomb, .tilesPos = {cell}, .sound = "", .floorAffect = floorAffect});
        floorAffect |= laysFloor;
        co_await Seconds(way.interval);
    }
}

RocketBooster::Way HorizontalBombBooster::WayThrough(Cell cell) const
{
    Way way;
    for (int x = 0; x < board.Width(); ++x) way.cells.emplace_back(x, cell.y);
    way.distance = (board.mainCamera->viewSize + 4) * ScaleWithHeight() * 1.1;
    double span = Span(board.Width(), board.tilePositions.front().x, board.tilePositions.back().x);
    // The part of the way outside the span is split evenly before and after the cells. With a
    // distance of 16, a span of 8 and 8 columns, the first wait is 0.325 s and the interval about
    // 0.08 s.
    way.firstWait = (1 - span / way.distance) * rocketTime / 2;
    way.interval = span * rocketTime / way.distance / board.Width();
    return way;
}

void HorizontalBombBooster::ShowRocket(Cell cell)
{
    // Starts 0.3 left of the first column's middle on a board centred on x = 0: nine columns of
    // step 1 give -4.3.
    float left = -board.ColumnStep() * static_cast<float>(board.Width() - 1) / 2 - 0.3f;
    Vec3 at(left, board.PositionOf(cell.x, cell.y).y, 0);
    auto dryer = ShowEffect(board.fxPool->bottomBarHorizontalBombExplosionSpine, at);
    if (auto figure = dryer ? dryer->GetBelow<SkeletonRenderer>() : nullptr) figure->Play("Hairdrier", false);
    board.PlaySound("chuifengji");
    // `Use` lets go of the booster when it returns, so the delayed callback needs `kept` for
    // `board` to remain reachable.
    auto blow = [this, kept = shared_from_this(), at] {
        board.ShowFx(board.fxPool->bottomBarHorizontalBombExplosion, at);
    };
    board.DelayAction(0.3f, Bind(board.Play(), blow));
}

// Half the visible height, widened by the margin. A view size of 10 on a screen twice as high as
// wide gives 14 at scale 1, so the rocket runs from -14 to 14.
double VerticalBombBooster::Edge() const
{
    Vec2 screen = Screen::Size();
    return (board.mainCamera->viewSize + 4) * (screen.y / screen.x) / 2 * ScaleWithHeight();
}

RocketBooster::Way VerticalBombBooster::WayThrough(Cell cell) const
{
    Way way;
    // Runs from the last row to row 0, to match the rocket, which climbs from `-edge` to `edge`.
    for (int y = board.Height() - 1; y >= 0; --y) way.cells.emplace_back(cell.x, y);
    way.distance = 2 * Edge();
    double first = board.tilePositions.front().y, last = board.tilePositions.back().y;
    double span = Span(board.Height(), first, last);
    // The sum of the outer rows' positions is twice the offset of the board's middle. With a
    // distance of 20, a sum of -2 and a span of 8, the lowest cell begins 5 units along the way,
    // which takes 0.325 s.
    way.firstWait = (1 - (std::abs(first + last) + span) / way.distance) * rocketTime / 2;
    way.interval = span * rocketTime / way.distance / board.Height();
    return way;
}

void VerticalBombBooster::ShowRocket(Cell cell)
{
    auto edge = static_cast<float>(Edge());
    auto rocket =
        ShowEffect(board.fxPool->bottomBarVerticalBombExplosion, {board.PositionOf(cell.x, cell.y).x, -edge, 0});
    // The move must be linear and last `rocketTime`, because the routine waits equal intervals
    // worked out from that time.
    if (rocket) LocalMoveYTo(*rocket, edge, static_cast<float>(rocketTime)).Ease(Ease::Linear);
    board.PlaySound("lifaqi");
}

// --- The bomb: a square without its corners

void BombBooster::Resolve(const Ref<Tile>& tile)
{
    Lease<Tile> aim = tile;
    Cell last = tile->pos(); // its cell, in case it has left the board by then
    // The hold is ended last, after the blast and gravity have been started.
    auto burst = [this, kept = shared_from_this(), aim, last, falling = board.HoldEnd()] {
        Explode(aim ? aim->pos() : last);
        falling.End();
    };
    auto effect = ShowEffect(board.fxPool->BottomBombBoosterExplosion, tile->Owner().Position());
    auto falling = effect ? effect->Get<BombExplosion>() : nullptr;
    // Without an effect to call back, the burst happens at once, so the booster still acts.
    if (falling)
        falling->Play(Bind(board.Play(), burst));
    else
        burst();
}

void BombBooster::Explode(Cell cell)
{
    ExplosionData data{.explosionType = ExplosionType::Bomb};
    for (int dy = -2; dy <= 2; ++dy) {
        for (int dx = -2; dx <= 2; ++dx) {
            // Leaves out only the corners, where the sum is 4: 21 of the 25 cells remain. Cells
            // beyond the board's edge are not filtered here.
            if (std::abs(dx) + std::abs(dy) < 4) data.tilesPos.push_back(cell + Cell(dx, dy));
        }
    }
    // Only the middle cell decides this, and it must be read before the explosion changes it.
    data.floorAffect = board.HasFloor(cell.x, cell.y) && CouldExtendFloor(board, board.GetTile(cell.x, cell.y));
    board.ExplodeTiles(data);
    board.ApplyGravity();
    board.ShowFx(board.fxPool->wrappedCandyExplosion, board.PositionOf(cell.x, cell.y));
}

// --- The wand

void LollipopBooster::Resolve(const Ref<Tile>& tile)
{
    Lease<Tile> aim = tile;
    Cell last = tile->pos();
    // Unlike the bomb, the wand takes `floorAffect` from the level's goals, not from the cell. The
    // target is looked up when the burst runs, so a piece that has moved is hit where it is then.
    auto burst = [this, kept = shared_from_this(), aim, last, waving = board.HoldEnd()] {
        board.ExplodeTiles({.explosionType = ExplosionType::Bomb,
                            .tilesPos = {aim ? aim->pos() : last},
                            .sound = "",
                            .floorAffect = blasts.surfaces.IsCurrentLevelHasFloorGoal()});
        board.ApplyGravity();
        waving.End();
    };
    auto effect = ShowEffect(board.fxPool->magicWandExplosion, tile->Owner().Position());
    auto wand = effect ? effect->Get<MagicWandExplosion>() : nullptr;
    if (wand)
        wand->Play(Bind(board.Play(), burst));
    else
        burst();
}

// --- The colour bomb: one is made out of sight and combines with the piece.

void ColorBombBooster::Resolve(const Ref<Tile>& tile)
{
    auto bomb = board.tilePool->bottomBarColorBombCandyPool->Take<CandyColorBomb>(tile->Owner().Position());
    // The bomb takes the piece's own cell, as it was never placed on the board.
    bomb->SetCell(tile->x, tile->y);
    bomb->Owner().SetActive(false);
    // Where the two form no combo, the bomb has to go back, or it would stay taken and hidden.
    if (auto combo = ComboDetector::GetCombo(blasts, tile, bomb))
        combo->Resolve();
    else
        board.ReturnObject(bomb);
}

} // namespace MatchGame::Scenes
