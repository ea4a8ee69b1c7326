/*
 * Advances the paths that Gravity laid out and, when all of them are finished, runs the steps that
 * follow a fall. Settling can lead to another fall, since pieces and collectables may leave gaps;
 * PendingDropTile carries that request. Only when it is unset is the move ended and the next one
 * prepared. A separate count of the time at rest without moves left controls hasHandleMatches.
 */
#include "game/match3/refill/falling.h"

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "game/match3/board/tile_path.h"

namespace MatchGame::Scenes {

static constexpr float longestBounce = 0.633f; // s
static constexpr float restBeforeEnd = 1;      // s, until the offer of more moves may come

void Falling::UpdateTileMove()
{
    bool allDone = MovePieces(static_cast<float>(Clock::Delta()));
    CountRest(allDone);
    if (!allDone)
        board.needCheckFinish = true;
    else if (std::exchange(board.needCheckFinish, false))
        OnSettled();
}

void Falling::CountRest(bool allDone)
{
    bool isOver = board.currentLimit == 0;
    // Any movement sets the count back to 0, so the rest has to be unbroken.
    updateEndTime = isOver && allDone ? updateEndTime + static_cast<float>(Clock::Delta()) : 0;
    if (!isOver)
        board.hasHandleMatches = false;
    else if (updateEndTime > restBeforeEnd)
        board.hasHandleMatches = true;
}

// --- Pieces move

bool Falling::MovePieces(float seconds)
{
    bool hasMoved = false, allDone = true;
    for (size_t i = 0; i < board.tilePathDic.Size(); ++i) { // an arrival may add one
        TilePath& path = *board.tilePathDic.At(i).second;
        // Read before Advance, so that boxes also follow in the frame in which the last path
        // finishes.
        hasMoved |= !path.isFinish;
        if (path.Advance(seconds)) OnTileMoveEnd(path.tile);
        // Read after the arrival was handled, as that may have started the path again.
        allDone &= path.isFinish;
    }
    if (hasMoved) MoveBoxes();
    return allDone;
}

// Obstacles that cover several cells move along with their parts.
void Falling::MoveBoxes()
{
    for (auto& object : board.multiTiles) {
        if (object && !object->Tiles.empty() && object->Tiles.front()->FallsWith()) object->CalculateTransform();
    }
}

void Falling::OnTileMoveEnd(const Ref<Tile>& tile)
{
    board.UpdateCandySprite(tile);
    if (tile->animator && tile->Owner().IsActive()) {
        float& lastBounce = board.tileAnimTimeDic[tile.Get()];
        auto now = static_cast<float>(Clock::Now());
        // Short falls in quick succession give one bounce. After one at 10.0 s, a landing at 10.5
        // s is ignored and one at 10.7 s bounces again.
        if (now > lastBounce + longestBounce) {
            tile->animator->SetTrigger("FallingNew");
            lastBounce = now;
        }
    }
    collectables.CheckCollectable(tile);
}

// --- The board rests

void Falling::OnSettled()
{
    OnTileGravityEnd(false);
    OnTileDataGravityEnd();
    if (board.GetFlag(Flag::AwardBooster)) {
        board.CheckEndGame();
        board.SetFlag(Flag::OnRoundPlay, false);
    } else {
        board.SetFlag(Flag::MatchCandy, false);
        // With another drop pending the move goes on, and its end waits for a later settling.
        if (!board.GetFlag(Flag::PendingDropTile)) EndMove();
    }
    collectables.CheckCollectables();
    // Must be cleared before ApplyGravity: Settle takes a set DropTile for a fall still under way
    // and would mark yet another drop as pending.
    board.SetFlag(Flag::DropTile, false);
    if (board.GetFlag(Flag::PendingDropTile)) {
        board.SetFlag(Flag::PendingDropTile, false);
        board.ApplyGravity();
    } else {
        PrepareNextMove();
    }
    board.ResetTilePos();
    board.UpdateCandySprite();
}

void Falling::EndMove()
{
    board.ExpandCloud();
    board.SetFlag(Flag::OnRoundPlay, false);
    board.SetFlag(Flag::CloudHasExploded, false);
    board.accCheckRegeneratingTime = board.accSuggestedMatchTime = 0;
    board.CheeckAndShowExtra();
    // Pieces are told the kind of move, so operaType may be reset only afterwards.
    OnTileGravityEnd(true);
    board.operaType = OperationType::None;
}

void Falling::PrepareNextMove()
{
    board.CheckEndGame();
    collectables.CheckCreateCollectables();
    // Changeable candies change only if the flag was false; it is true again for the next time.
    if (!std::exchange(board.checkOnMoveEnd, true)) board.ChangeChangeableCandy();
    board.ClearSuggestedMatch();
}

// Tells all pieces that the fall is over. They may take others off the board, so the lists are walked by index. An
// error in one doesn't stop the others.
void Falling::OnTileGravityEnd(bool terminus)
{
    auto tell = [&](auto& all) {
        for (size_t i = 0; i < all.size(); ++i) {
            // Held as a copy, because the call may alter the list.
            auto each = all[i];
            if (!each) continue;
            Guarded("the end of a fall",
                    [&] { terminus ? each->OnTerminusGravityEnd(board.operaType) : each->OnGravityEnd(); });
        }
    };
    tell(board.tiles);
    tell(board.multiTiles);
}

// Removes the covers that broke during the move.
void Falling::OnTileDataGravityEnd()
{
    // Runs after OnGravityEnd, so pieces reacting there still find the breaking covers in place.
    for (auto& cell : board.level->tiles) {
        if (!cell || cell->coverType == CoverType::None || !cell->coverBreaking) continue;
        cell->coverType = CoverType::None;
        cell->coverBreaking = false;
    }
}

} // namespace MatchGame::Scenes
