#include "game/match3/refill/gravity.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/match3/board/tile_path.h"

namespace MatchGame::Scenes {

void Gravity::ApplyGravity()
{
    board.SetFlag(Flag::MatchCandy, true);
    board.SetFlag(Flag::OnRoundPlay, true);
    board.StartRoutine(Settle());
}

Routine Gravity::Settle()
{
    co_await Until([this] { return !board.GetFlags(BlockDropItemFlags); });
    if (board.GetFlag(Flag::DropTile) || board.GetFlag(Flag::ExplodeColorBombWithBomb))
        board.SetFlag(Flag::PendingDropTile, true);
    board.SetFlag(Flag::DropTile, true);
    board.needCheckFinish = true; // even if something fails here, the fall must come to an end
    board.ClearSuggestedMatch();
    MoveAll();
    if (!board.GetFlag(Flag::PendingDropTile)) nearMissPair.ReplaceTileOnStayTime();
}

void Gravity::MoveAll()
{
    // One generator may have to feed all cells, one after the other; passages in a ring go on for ever.
    int longest = 4 * static_cast<int>(board.tiles.size());
    for (int pass = 0; pass < longest; ++pass) {
        bool hasMoved = ApplyGravityInternal(pass), hasMade = CreateTilesInternal(pass);
        if (!hasMoved && !hasMade) return;
    }
    if (ringIn == board.Play()) return;
    ringIn = board.Play();
    Log::Warning("The pieces of level {0} never come to rest: its passages lead in a ring", board.currentSelectLevel);
}

// --- Pieces fall

// From the bottom, so that each makes room for the one above.
bool Gravity::ApplyGravityInternal(int pass)
{
    bool hasMoved = false;
    for (int y = board.Height() - 1; y >= 0; --y) {
        for (int x = 0; x < board.Width(); ++x) hasMoved |= MoveDown(x, y, pass);
    }
    return hasMoved;
}

bool Gravity::MoveDown(int x, int y, int pass)
{
    Ref<Tile> piece = board.GetTile(x, y);
    if (!piece) return false;
    if (piece->FallsWith()) return MoveBoxDown(x, y, pass);
    int target = stepTarget.GetMoveDownIndex(x, y, true);
    if (target < 0) return false;
    Move(x + y * board.Width(), target, pass);
    return true;
}

// A box of two by two falls as a whole: from the left cell of its lower row, when both lower parts can.
bool Gravity::MoveBoxDown(int x, int y, int pass)
{
    Ref<Tile> right = board.GetTile(x + 1, y);
    if (!right || right->FallsWith() != board.GetTile(x, y)->FallsWith()) return false;
    int target = stepTarget.GetMoveDownIndex(x, y, true), rightTarget = stepTarget.GetMoveDownIndex(x + 1, y, true);
    if (target < 0 || rightTarget < 0) return false;
    int left = x + y * board.Width();
    Move(left, target, pass);
    Move(left + 1, rightTarget, pass);
    for (int lower : {left, left + 1}) {
        if (int upper = lower - board.Width(); board.GetTile(upper)) Move(upper, lower, pass);
    }
    return true;
}

static MoveDirection DirectionBetween(Cell from, Cell to)
{
    Cell way = to - from;
    if (way == Cell(0, 1)) return MoveDirection::Down;
    if (way == Cell(-1, 1)) return MoveDirection::DownLeft;
    if (way == Cell(1, 1)) return MoveDirection::DownRight;
    return MoveDirection::Teleport;
}

void Gravity::Move(int from, int to, int pass)
{
    Ref<Tile> piece = board.tiles[from];
    TilePath& path = PathOf(piece);
    if (path.isFinish) path.Begin(board.PositionOf(from), StartDelay(to, pass));
    Cell cell = board.CellAt(to);
    path.Add(DirectionBetween(board.CellAt(from), cell), board.PositionOf(to));
    board.tiles[to] = piece;
    board.tiles[from] = nullptr;
    piece->SetCell(cell.x, cell.y);
    piece->UpdateLayerOrder();
}

TilePath& Gravity::PathOf(const Ref<Tile>& tile)
{
    auto& path = board.tilePathDic[tile.Get()];
    if (!path) path = std::make_shared<TilePath>(tile);
    return *path;
}

// Pieces start one pass after the other, and never before the last one has left that cell on the screen, too.
float Gravity::StartDelay(int cell, int pass) const
{
    float delay = board.RowStep() / Board::fallingSpeed * static_cast<float>(pass);
    for (auto& [tile, path] : board.tilePathDic) {
        if (path) delay = std::max(delay, path->SecondsUntilItLeaves(board.PositionOf(cell)));
    }
    return delay;
}

// --- Generators make pieces

bool Gravity::CreateTilesInternal(int pass)
{
    bool hasMade = false;
    for (int x = 0; x < board.Width(); ++x) {
        for (int y = 0; y < board.Height(); ++y) {
            auto cell = board.GetCandyLevelTile(x, y);
            if (!cell || !cell->isGenerator || board.GetTile(x, y) || WaitsForPiece(x, y)) continue;
            hasMade |= MakePiece(x, y, pass);
        }
    }
    return hasMade;
}

// True if a piece will fall into the generator's cell from the one above.
bool Gravity::WaitsForPiece(int x, int y) const
{
    if (y == 0 || board.GetCandyLevelTile(x, y)->topBorder) return false;
    auto above = board.GetCandyLevelTile(x, y - 1);
    if (above && (above->bottomBorder || above->IsEntrance())) return false;
    Ref<Tile> piece = board.GetTile(x, y - 1);
    if (!piece) return above && above->isGenerator;
    bool stands = piece->IsFixed() || piece->FallsWith();
    return !stands && !(above && above->IsHeld());
}

bool Gravity::MakePiece(int x, int y, int pass)
{
    auto cell = board.GetCandyLevelTile(x, y);
    Ref<Tile> piece =
        board.CreateTile(x, y, true, cell->availableGeneratorTypes, cell->availableGeneratorTypesWeighting,
                         cell->availableGeneratorTypesWeightingSpecial);
    if (!piece) return false;
    TilePath& path = PathOf(piece);
    path.BeginAsNew(StartDelay(board.GetTileIndex(x, y), pass));
    path.Add(MoveDirection::Down, board.PositionOf(x, y));
    return true;
}

} // namespace MatchGame::Scenes
