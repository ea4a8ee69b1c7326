/*
 * Marks a possible move on the board and starts a reshuffle when there is none. A request passes
 * the guards, removes the old hint and then marks a random one of the largest groups. Without a
 * group it turns to the specials, and only if none can be marked may the board be regenerated. The
 * marked pieces are kept in suggestedMatch together with a board flag, and both must be set and
 * cleared together.
 */
#include "game/match3/blast/hints.h"

#include "engine/core/random.h"
#include "game/match3/refill/reshuffle.h"

namespace MatchGame::Scenes {

// Points at one of the largest groups or, if there is no group, at the specials that can be tapped.
void Hints::HighlightRandomMatch(bool highlightMatch, bool mayRegenerateOrFail)
{
    if (!board.CheckProcedure(GameProcedure::Playing) || board.CurrentPopUpCount() > 0) return;
    if (board.GetFlag(Flag::OnCandyGuide) || board.GetFlag(Flag::AwardBooster)) return;
    if (highlightMatch && board.GetFlag(Flag::HighlightingSuggestedMatch)) return;
    if (mayRegenerateOrFail && board.GetFlag(Flag::RegeneratingBoard)) return;
    // Comes after the guards, so a refused request leaves the current hint in place. It also
    // clears the flag that is tested again further down.
    StopPointing();

    auto largest = groups.LargestMatches();
    if (!largest.empty()) {
        const Match& best = Random::Pick(largest);
        if (!highlightMatch) return;
        for (auto& tile : best.tiles) PointAt(tile, "SuggestedMatch");
        return;
    }
    if (!mayRegenerateOrFail) return;
    PointAtSpecials();
    board.CheckEndGame();
    // Play state is read anew after CheckEndGame. The highlighting flag was cleared above, so here
    // it means that PointAtSpecials found a special, and a board with one still has a move.
    bool isBusy = !board.CheckProcedure(GameProcedure::Playing) || board.GetFlags(ChangingFlags) ||
                  board.GetFlag(Flag::HighlightingSuggestedMatch);
    if (!CanShuffle() || !board.checkOnMoveEnd || isBusy || board.HasQueuedActions()) return;
    board.OpenPopup("Popups/ResetLevelPopup");
    board.StartRoutine(reshuffle.RegenerateLevel());
}

void Hints::PointAt(const Ref<Tile>& tile, std::string_view trigger)
{
    if (tile->animator) tile->animator->SetTrigger(trigger);
    suggestedMatch.push_back(tile);
    board.SetFlag(Flag::HighlightingSuggestedMatch, true);
}

// Vines, monsters, curtains, lotion and adobe each rule a cell out, for specials to mark and
// candies to reshuffle alike.
bool Hints::TakesPart(int index) const
{
    Cell cell = board.CellAt(index);
    return board.tiles[index] && groups.CanMatchTile(cell.x, cell.y) && !board.vines[index] && !board.monsters[index] &&
           !board.IsTileCoverCurtain(index);
}

// Points at the first special of each row.
void Hints::PointAtSpecials()
{
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) {
            int index = board.GetTileIndex(x, y);
            const Ref<Tile>& tile = board.tiles[index];
            if (!TakesPart(index) || !IsSpecialCandy(tile)) continue;
            if (tile->animator && Is<Candy>(tile)) tile->animator->SetInteger("Direction", 0);
            PointAt(tile, "SuggestedMatchNew");
            break;
        }
    }
}

// One usable candy is enough. Without it, regenerating is pointless, as there is nothing to
// change.
bool Hints::CanShuffle() const
{
    for (int index = 0; index < static_cast<int>(board.tiles.size()); ++index) {
        if (TakesPart(index) && Is<Candy>(board.tiles[index])) return true;
    }
    return false;
}

// Ends the hint. The next one comes after the full time again.
void Hints::ClearSuggestedMatch()
{
    StopPointing();
    board.accSuggestedMatchTime = 0;
}

void Hints::StopPointing()
{
    // The list is emptied before the loop runs, so IsShowing() is already false during the resets.
    // Pieces may have gone back to their pool since they were marked, hence the checks before the
    // animator is used.
    for (auto& tile : std::exchange(suggestedMatch, {})) {
        if (tile && tile->Owner().IsActive() && tile->animator) tile->animator->SetTrigger("Reset");
    }
    board.SetFlag(Flag::HighlightingSuggestedMatch, false);
}

} // namespace MatchGame::Scenes
