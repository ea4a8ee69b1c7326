/*
 * Takes collectables off the board when they lie in a collector's cell or lowest in their column,
 * and asks for a new one when none is left there. CheckCollectable decides for one piece, whether
 * it has just landed or is met in the scan of the whole board. It counts the piece, empties its
 * cell and requests gravity. The piece itself goes at once through Collect, or first sinks out of
 * sight in a collector.
 */
#include "game/match3/refill/collectables.h"

#include <algorithm>

#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Scenes {

void Collectables::CheckCreateCollectables()
{
    if (board.remainCollectables.empty() || board.needCreateCollectable) return;
    if (std::ranges::any_of(board.tiles, Is<Collectable>)) return;
    board.waitToCreateCollectable = 0;
    board.needCreateCollectable = true;
}

void Collectables::CheckCollectables()
{
    for (int x = 0; x < board.Width(); ++x) {
        // Goes upwards, so that a collectable resting on another one is lowest by the time its
        // turn comes.
        for (int y = board.Height() - 1; y >= 0; --y) CheckCollectable(board.GetTile(x, y));
    }
}

void Collectables::CheckCollectable(const Ref<Tile>& tile)
{
    auto collectable = As<Collectable>(tile);
    int index = board.IndexOf(tile);
    // A piece already taken off the board has no index, so it isn't counted twice.
    if (!collectable || index < 0) return;
    Cell cell = board.CellAt(index);
    bool isInCollector = board.IsCollector(cell.x, cell.y);
    if (!isInCollector && !IsLowest(tile, cell.x)) return;

    board.gameState.AddCollectable(collectable->type);
    isInCollector ? SinkIntoCollector(tile) : Collect(tile);
    // The cell must be empty before gravity runs, or nothing could fall into it. PendingDropTile
    // keeps Falling from ending the move before that.
    board.tiles[index] = nullptr;
    board.SetFlag(Flag::PendingDropTile, true);
    board.ApplyGravity();
}

// Whether it has come to the bottom: below it there are only empty cells and unbreakable blocks, and no passage that
// leads on.
bool Collectables::IsLowest(const Ref<Tile>& tile, int column) const
{
    for (int y = board.Height() - 1; y >= 0; --y) {
        auto piece = board.GetTile(column, y);
        if (!piece) continue;
        if (board.IsTeleportFrom(column, y) && !board.IsCollector(column, y)) return false;
        if (!Is<Unbreakable>(piece)) return piece == tile;
    }
    return false;
}

void Collectables::Collect(const Ref<Tile>& tile)
{
    board.ShowFx(board.fxPool->collectableExplosion, tile->Owner().Position());
    board.PlaySound("Collectable");
    board.TargetAction(tile);
}

static void RaiseOrder(const Tile& tile, int by)
{
    for (SpriteRenderer* picture : tile.Owner().GetAllBelow<SpriteRenderer>(true))
        picture->SetOrder(picture->Order() + by);
}

void Collectables::SinkIntoCollector(Lease<Tile> tile)
{
    constexpr int raised = 10;
    constexpr float pause = 0.1f, sinking = 0.3f, depth = 0.9f, smallest = 0.4f;
    Object& object = tile->Owner();
    RaiseOrder(*tile, raised);
    // The piece is collected after 0.1 + 0.3 + 0.1 = 0.5 s; it shrinks while it sinks.
    Sequence(board.Play())
        .Wait(pause)
        .Append(MoveYTo(object, object.Position().y - depth, sinking))
        .Join(ScaleTo(object, smallest, sinking))
        .Wait(pause)
        .Call(Bind(this, [this, tile] {
            if (!tile) return;
            RaiseOrder(*tile, -raised);
            Collect(tile);
        }));
}

} // namespace MatchGame::Scenes
