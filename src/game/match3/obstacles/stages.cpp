/*
 * Swaps a struck obstacle for the piece of its next stage. TakeHit looks up the record of its
 * type: with a next stage, the new piece overwrites the old one's cell; without one, the cell is
 * cleared. The count, the blast and the goal action happen for each stage.
 */
#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

REGISTER_TYPE(StagedBlock);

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

Ref<Tile> PlaceNextStage(const PacedBlock& struck, std::string_view motion)
{
    // There must be a next stage here. TakeHit tests that before it calls.
    auto pool = Tile::scene().tilePool->GetSpecialBlockPool(KindOf(struck.type).next.value());
    auto placed = Place(struck, pool, motion);
    auto block = As<PacedBlock>(placed);
    // The new piece inherits the struck one's state, so it counts as already hit too.
    block->isBreaking = block->Breaking = struck.Breaking;
    return placed;
}

Ref<Tile> PlaceNextStage(const MovableBlock& struck, std::string_view motion)
{
    return Place(struck, Tile::scene().tilePool->GetMovableBlockPool(KindOf(struck.type).next.value()), motion);
}

void StagedBlock::TakeHit(const Hit&)
{
    Board& board = scene();
    auto kind = KindOf(type);
    UpdateGameState(board.gameState);
    ShowExplosionFx(*board.fxPool);
    if (kind.next)
        PlaceNextStage(*this);
    else
        board.RemoveFromTiles(this);
    if (!kind.sound.empty()) board.PlaySound(kind.sound);
    board.TargetAction(this);
}

} // namespace MatchGame::Common
