#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

static Ref<Tile> Place(const Tile& struck, const Ref<ObjectPool>& pool, std::string_view motion)
{
    Board& board = Tile::scene();
    int index = struck.GetIndex(board.Width());
    auto next = pool->Take<Tile>(board.PositionOf(index));
    next->SetCell(struck.x, struck.y);
    next->UpdateLayerOrder();
    if (next->animator) next->animator->SetTrigger(motion);
    board.tiles[index] = next;
    return next;
}

// Of those that stand, the number of hits left rises with the kinds; of those that fall, it sinks.
Ref<Tile> PlaceNextStage(const PacedBlock& struck, std::string_view motion)
{
    auto next = static_cast<SpecialBlockType>(static_cast<int>(struck.type) - 1);
    auto placed = Place(struck, Tile::scene().tilePool->GetSpecialBlockPool(next), motion);
    auto block = As<PacedBlock>(placed);
    block->isBreaking = block->Breaking = struck.Breaking;
    return placed;
}

Ref<Tile> PlaceNextStage(const MovableBlock& struck, std::string_view motion)
{
    auto next = static_cast<MovableBlockType>(static_cast<int>(struck.type) + 1);
    return Place(struck, Tile::scene().tilePool->GetMovableBlockPool(next), motion);
}

} // namespace MatchGame::Common
