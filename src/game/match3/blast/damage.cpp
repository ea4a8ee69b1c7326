#include "game/match3/blast/damage.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/blast/flights.h"

namespace MatchGame::Scenes {

namespace {

constexpr Cell besideForBlocks[] = {{-1, 0}, {1, 0}, {0, 1}, {0, -1}};
constexpr Cell besideForCovers[] = {{-1, 0}, {0, -1}, {0, 1}, {1, 0}};

Board::Layer& CoversOf(Board& board, CoverType type)
{
    switch (type) {
    case CoverType::Lotion: return board.lotions;
    case CoverType::Adobe: return board.adobes;
    case CoverType::Monster: return board.monsters;
    default: return board.vines;
    }
}

} // namespace

Ref<Tile> Damage::PlaceLayer(const Ref<ObjectPool>& pool, int index)
{
    auto layer = pool->Take<Tile>(board.PositionOf(index));
    Cell cell = board.CellAt(index);
    layer->SetCell(cell.x, cell.y);
    layer->UpdateLayerOrder();
    return layer;
}

// --- Covers

void Damage::DestroyCovers(int x, int y)
{
    int index = board.GetTileIndex(x, y);
    if (index < 0) return;
    CandyLevelTile& cell = board.LevelTile(index);
    if (cell.coverBreaking) return;
    if (cell.coverType == CoverType::None)
        DestroyLotionAround(x, y);
    else if (cell.coverType == CoverType::Vine2)
        ThinVine(index, cell);
    else
        BreakCover(index, cell);
}

// Each of the two layers of a double vine counts as a vine.
void Damage::ThinVine(int index, CandyLevelTile& cell)
{
    flights.TargetCoverAction(index);
    cell.coverType = CoverType::Vine;
    board.vines[index] = PlaceLayer(board.tilePool->vinePool, index);
    board.ShowFx(board.fxPool->GetCoverExplosion(CoverType::Vine), index);
    board.gameState.AddCover(CoverType::Vine);
    board.PlaySound("Vine");
}

// The cell counts as covered until the board rests.
void Damage::BreakCover(int index, CandyLevelTile& cell)
{
    flights.TargetCoverAction(index);
    CoverType type = cell.coverType;
    cell.coverBreaking = true;
    CoversOf(board, type)[index] = nullptr;
    board.ShowFx(board.fxPool->GetCoverExplosion(type), index);
    board.gameState.AddCover(type);
    if (type == CoverType::Lotion) board.UpdateAllBoardLotion();
    if (type == CoverType::Adobe) board.UpdateAdobe();
    board.PlaySound(type == CoverType::Vine ? "Vine" : "Monster");
}

void Damage::DestroyLotionAround(int x, int y)
{
    for (Cell step : besideForCovers) {
        int index = board.GetTileIndex(x + step.x, y + step.y);
        if (index < 0 || !board.level->tiles[index]) continue;
        CandyLevelTile& cell = board.LevelTile(index);
        if (cell.coverType == CoverType::Lotion && !cell.coverBreaking) BreakCover(index, cell);
    }
}

// --- Elements

void Damage::DestroyElements(int x, int y)
{
    int index = board.GetTileIndex(x, y);
    if (index < 0) return;
    flights.TargetElementAction(index);
    CandyLevelTile& cell = board.LevelTile(index);
    ElementType before = cell.elementType;

    auto step = [&](ElementType next, Board::Layer& from, Board::Layer* to, const Ref<ObjectPool>& effect,
                    std::string_view sound) {
        cell.elementType = next;
        from[index] = nullptr;
        if (to) (*to)[index] = PlaceLayer(board.tilePool->GetElementPool(next), index);
        board.ShowFx(effect, index);
        board.PlaySound(sound);
    };
    MatchEffectPool& fx = *board.fxPool;
    switch (before) {
    case ElementType::Ice3: step(ElementType::Ice2, board.ices3, &board.ices2, fx.iceExplosion, "Ice"); break;
    case ElementType::Ice2: step(ElementType::Ice, board.ices2, &board.ices, fx.iceExplosion, "Ice"); break;
    case ElementType::Ice: step(ElementType::None, board.ices, nullptr, fx.iceExplosion, "Ice"); break;
    case ElementType::Lawn2: step(ElementType::Lawn, board.lawn2, &board.lawn, fx.lawn2FxPool, "LawnBroken"); break;
    case ElementType::Lawn: step(ElementType::None, board.lawn, nullptr, fx.lawnFxPool, "LawnBroken"); break;
    case ElementType::Cotton:
        if (!board.cotton[index]) Log::Error("回收海绵异常");
        Log::Debug("[del] type=Cotton ");
        board.ReturnObject(board.cotton[index]);
        step(ElementType::None, board.cotton, nullptr, fx.cottonExplosion, "Cotton");
        break;
    default: break;
    }

    // A layer of thick ice also counts for the thinner kinds. A double lawn counts once its last layer is gone.
    if (before == ElementType::Ice3) board.gameState.AddElement(ElementType::Ice3);
    if (before == ElementType::Ice3 || before == ElementType::Ice2) board.gameState.AddElement(ElementType::Ice2);
    if (ElementTypeUtils::IsIce(before)) board.gameState.AddElement(ElementType::Ice);
    if (before == ElementType::Lawn || before == ElementType::Cotton) board.gameState.AddElement(before);
    if (before != ElementType::None) board.UpdateGoals();
    board.TellExploded({x, y});
}

// --- Blocks

void Damage::DestroySpecialBlocksInternal(const Ref<Tile>& tile, const Hit& hit)
{
    auto block = As<SpecialBlock>(tile);
    if (!block || !block->destructable || board.IsTileCoverCurtain(block->x, block->y)) return;
    Cell cell = block->pos();
    block->DestroyBlock(hit);
    board.TellExploded(cell);
}

void Damage::DestroyMovableBlocksInternal(const Ref<Tile>& tile, const Hit& hit)
{
    auto block = As<MovableBlock>(tile);
    if (!block || !block->destructable) return;
    Cell cell = block->pos();
    block->DestroyBlock(hit);
    board.TellExploded(cell);
}

void Damage::DestroyDroppableBlocksInternal(const Ref<Tile>& tile)
{
    auto block = As<DroppableBlock>(tile);
    if (!block || !block->destructable) return;
    Cell cell = block->pos();
    if (int index = board.IndexOf(tile); index >= 0) {
        bool isCoin = Is<Coin>(tile);
        block->UpdateGameState(board.gameState);
        block->ShowExplosionFx(*board.fxPool);
        board.TargetAction(tile);
        board.tiles[index] = nullptr;
        if (isCoin) board.PlaySound("Coin");
    }
    board.TellExploded(cell);
}

void Damage::CheckClouds()
{
    auto isCloud = [](const Ref<Tile>& tile) {
        auto block = As<SpecialBlock>(tile);
        return block && block->type == SpecialBlockType::Cloud;
    };
    if (board.gameState.destroyedAllClouds || std::ranges::any_of(board.tiles, isCloud)) return;
    board.gameState.destroyedAllClouds = true;
    // Only this goal: the others follow when what they count arrives.
    auto goal = board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(SpecialBlockType::Cloud) : nullptr;
    if (goal) goal->UpdateGoal(board.gameState, true);
}

// --- Pieces beside a blast. The piece that burst may have left the board by now, so its cell is taken first.

void Damage::DestroyNeighbours(const Ref<Tile>& tile, ExplosionType type)
{
    if (!tile) return;
    Cell cell = tile->pos();
    Hit hit{.type = type, .isNeighbour = true, .from = tile};
    auto forEachBeside = [&](auto strike) {
        for (Cell step : besideForBlocks) {
            auto beside = board.GetTile(cell.x + step.x, cell.y + step.y);
            if (beside && !board.IsTileCoverCurtain(beside->x, beside->y)) strike(beside);
        }
    };
    if (!Is<SpecialBlock>(tile)) {
        forEachBeside([&](const Ref<Tile>& beside) { DestroySpecialBlocksInternal(beside, hit); });
        CheckClouds();
    }
    if (!Is<MovableBlock>(tile))
        forEachBeside([&](const Ref<Tile>& beside) { DestroyMovableBlocksInternal(beside, hit); });
    if (!Is<DroppableBlock>(tile))
        forEachBeside([&](const Ref<Tile>& beside) { DestroyDroppableBlocksInternal(beside); });
    if (type == ExplosionType::Match) DestroyNeighbourVines(tile);
}

void Damage::DestroyNeighbourVines(const Ref<Tile>& tile)
{
    for (Cell step : besideForCovers) {
        Cell at = tile->pos() + step;
        auto cell = board.GetCandyLevelTile(at.x, at.y);
        if (cell && CoverTypeUtils::IsVine(cell->coverType) && !cell->coverBreaking) DestroyCovers(at.x, at.y);
    }
}

} // namespace MatchGame::Scenes
