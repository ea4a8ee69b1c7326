/*
 * Works out the cell a piece moves to next, reading the board without changing it.
 * GetMoveDownIndex tries a passage, then the cell below, then the slides to the left and right,
 * and returns the first that is open. CanSlide asks IsFedFromAbove about the target's column, so
 * that a sliding piece doesn't take a cell that a falling one is about to fill.
 */
#include "game/match3/refill/step_target.h"

#include "game/levels/records/type_utils.h"

namespace MatchGame::Scenes {

static bool IsUnderVine(const CandyLevelTile& cell)
{
    return CoverTypeUtils::IsVine(cell.coverType) && !cell.coverBreaking;
}

// A cell of which the level says nothing is open on all sides.
const CandyLevelTile& StepTarget::CellOf(int index) const
{
    static const CandyLevelTile plain;
    auto& cell = board.level->tiles[index];
    return cell ? *cell : plain;
}

int StepTarget::GetMoveDownIndex(int x, int y, bool checkTileEmpty) const
{
    Ref<Tile> piece = board.GetTile(x, y);
    if (!piece || piece->lockGravity || piece->IsFixed()) return -1;
    const CandyLevelTile& cell = CellOf(x, y);
    if (cell.IsHeld()) return -1;
    if (cell.IsEntrance()) {
        int exit = cell.Destination();
        // A passage entrance settles the matter: if its exit is taken or under a curtain, the
        // piece waits and neither falls straight on nor slides.
        return board.GetTile(exit) || CellOf(exit).IsUnderCurtain() ? -1 : exit;
    }
    if (cell.bottomBorder || y + 1 >= board.Height()) return -1;

    const CandyLevelTile& below = CellOf(x, y + 1);
    if (below.IsUnderCurtain() || (below.topBorder && !below.IsEntrance())) return -1;
    bool isFree = !checkTileEmpty || !board.GetTile(x, y + 1);
    if (isFree && !below.topBorder && !below.IsExit()) return x + (y + 1) * board.Width();
    if (piece->FallsWith()) return -1;
    for (Side side : {Side::Left, Side::Right}) {
        // Left wins when both sides are open. On a board 9 cells wide, a piece at (4, 2) slides to
        // index 30 on the left or 32 on the right.
        if (CanSlide(x, y, side, checkTileEmpty)) return x + static_cast<int>(side) + (y + 1) * board.Width();
    }
    return -1;
}

bool StepTarget::CanSlide(int x, int y, Side side, bool checkTileEmpty) const
{
    int column = x + static_cast<int>(side);
    if (!board.CheckBoardX(column) || (checkTileEmpty && board.GetTile(column, y + 1))) return false;
    const CandyLevelTile &target = CellOf(column, y + 1), &below = CellOf(x, y + 1);
    if (target.isGenerator || target.IsUnderCurtain() || target.IsExit()) return false;
    // The wall between the two lower cells may be recorded on either of them.
    bool hasWall = side == Side::Left ? target.rightBorder || below.leftBorder : target.leftBorder || below.rightBorder;
    return !hasWall && !IsFedFromAbove(column, y);
}

// Looks for what will fall into the cell below (x, y), up the column and back through passages. Passages in a ring
// would lead it round for ever: then nothing comes.
bool StepTarget::IsFedFromAbove(int x, int y) const
{
    // A round looks at one cell, so as many rounds as the board has cells are enough for a path
    // without a ring.
    for (size_t looked = 0; y >= 0 && looked < board.tiles.size(); ++looked) {
        const CandyLevelTile& cell = CellOf(x, y);
        bool isClosedBelow = cell.bottomBorder || (y + 1 < board.Height() && CellOf(x, y + 1).topBorder);
        if (isClosedBelow || cell.IsEntrance()) return false; // what is in a passage leaves through it

        Ref<Tile> piece = board.GetTile(x, y);
        bool fallsTogether = piece && piece->FallsWith(), stands = piece && (piece->IsFixed() || fallsTogether);
        if (cell.isGenerator && !stands && !IsUnderVine(cell)) return true;
        // Such a piece comes down only if the cell under it is free and so is at least one cell
        // beside that. Cells off the board count as taken, so in column 0 the right one must be
        // free.
        if (fallsTogether) return !IsTaken(x, y + 1) && !(IsTaken(x - 1, y + 1) && IsTaken(x + 1, y + 1));
        if (stands || cell.IsHeld()) return false;

        if (cell.IsExit()) {
            Cell source = board.CellAt(cell.Source());
            if (auto coming = board.GetTile(source.x, source.y))
                return !coming->IsFixed() && !coming->FallsWith() && !CellOf(cell.Source()).IsHeld();
            // The source is empty, so the search goes on above it. A source in the top row gives y
            // = -1, which ends the loop with false.
            x = source.x;
            y = source.y - 1;
        } else {
            if (piece) return true;
            --y;
        }
    }
    return false;
}

} // namespace MatchGame::Scenes
