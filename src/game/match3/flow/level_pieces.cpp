/*
 * Turns records of the level into pieces and puts pieces into the board's cells.
 * CreateTileFromLevel gets a piece from MakePiece and hands it to OnCreateTile, which is also the
 * way in for pieces made elsewhere. OnCreateTile enters the piece in board.tiles,
 * OnCreateCachedTile enters it in board.cachedTiles, and both use TakeCell for it. The colour bomb
 * and candies without a fixed type are left to the board, which chooses the colour or the piece.
 */
#include "game/match3/flow/level_pieces.h"

#include "game/match3/pieces/block.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

static Ref<ObjectPool> PoolFor(const MatchTilePool& pools, SpecialCandyType type)
{
    using enum SpecialCandyType;
    // The comparisons with <= rely on the enum listing the horizontal stripes first and the
    // vertical ones next. ColorBomb and Fly are taken out before, the random kinds are named one
    // by one, and whatever is left counts as wrapped.
    if (type == ColorBomb) return pools.colorBombCandyPool;
    if (type == Fly) return pools.flyCandyPool;
    if (type <= YellowHorizontalStriped || type == RandomHorizontalStriped) return pools.horizontalStripedCandyPool;
    if (type <= YellowVerticalStriped || type == RandomVerticalStriped) return pools.verticalStripedCandyPool;
    return pools.wrappedCandyPool;
}

// Null for a cell without a piece.
static Ref<ObjectPool> PoolFor(const MatchTilePool& pools, const CandyLevelTile& record)
{
    if (auto* candy = dynamic_cast<const CandyTile*>(&record))
        return pools.GetCandyPool(static_cast<CandyColor>(candy->type));
    if (auto* special = dynamic_cast<const SpecialCandyTile*>(&record)) return PoolFor(pools, special->type);
    if (auto* block = dynamic_cast<const SpecialBlockTile*>(&record)) return pools.GetSpecialBlockPool(block->type);
    if (auto* block = dynamic_cast<const MovableBlockTile*>(&record)) return pools.GetMovableBlockPool(block->type);
    if (auto* block = dynamic_cast<const DroppableBlockTile*>(&record)) return pools.GetDroppableBlockPool(block->type);
    if (auto* gold = dynamic_cast<const CollectableTile*>(&record)) return pools.GetCollectablePool(gold->type);
    return nullptr;
}

Ref<Tile> LevelPieces::MakePiece(const CandyLevelTile& record, int x, int y)
{
    if (auto* candy = dynamic_cast<const CandyTile*>(&record)) {
        // Random and changeable candies have no pool of their own, so the board makes the piece,
        // with false for `runtime`.
        if (candy->type == CandyType::Random) return board.CreateTile(x, y, false);
        if (candy->type == CandyType::Changeable) return board.CreateTile(x, y, false, {GeneratorType::Changeable});
    }
    auto pool = PoolFor(*board.tilePool, record);
    Ref<Tile> piece = pool ? pool->GetObject().Get<Tile>() : nullptr;
    if (auto bomb = As<CandyColorBomb>(piece)) bomb->SetColor(board.GetRandomCandyColor());
    return piece;
}

Ref<Tile> LevelPieces::CreateTileFromLevel(const std::shared_ptr<CandyLevelTile>& record, int x, int y)
{
    Ref<Tile> tile = record ? MakePiece(*record, x, y) : nullptr;
    // Does nothing for a null piece, so a cell without a record passes through and null is
    // returned.
    OnCreateTile(tile, x, y);
    // Comes after OnCreateTile, so the block has its cell and has been through Init. A record of
    // this type must yield a SpecialBlock, as the result of As is used at once.
    if (auto* block = dynamic_cast<SpecialBlockTile*>(record.get())) As<SpecialBlock>(tile)->SetUp(*block);
    return tile;
}

// While a level is being built, the cell may have no position and no entry in the layer yet.
void LevelPieces::TakeCell(const Ref<Tile>& tile, int x, int y, Board::Layer& layer)
{
    // Has to come first, because GetIndex works out the index from the cell and the board's width.
    tile->SetCell(x, y);
    size_t index = tile->GetIndex(board.Width());
    if (index < board.tilePositions.size()) tile->Owner().SetPosition(board.PositionOf(static_cast<int>(index)));
    if (index < layer.size()) layer[index] = tile;
}

void LevelPieces::OnCreateTile(const Ref<Tile>& tile, int x, int y)
{
    if (!tile || !board.IsInside(x, y)) return;
    TakeCell(tile, x, y, board.tiles);
    tile->Init();
    // No positions means the level is still being built, and then striped candies appear without
    // particles. The typeid test takes StripedCandy itself, not classes derived from it.
    bool isPlaced = !board.tilePositions.empty();
    if (isPlaced && typeid(*tile) == typeid(StripedCandy)) As<Candy>(tile)->ShowSpawnParticles(*board.fxPool);
    if (IsSpecialCandy(tile) && !board.GetFlag(Flag::ExplodeColorBombWithBomb)) board.UpdateCandySprite(tile);
}

// The piece now in board.tiles keeps its place, since this one goes into the other layer. Init
// isn't called here, nor are there particles.
void LevelPieces::OnCreateCachedTile(const Ref<Tile>& tile, int x, int y)
{
    if (!tile || !board.IsInside(x, y)) return;
    TakeCell(tile, x, y, board.cachedTiles);
    if (Is<Candy>(tile) || Is<CandyColorBomb>(tile)) tile->UpdateLayerOrder();
}

} // namespace MatchGame::Scenes
