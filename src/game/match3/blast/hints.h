#pragma once

#include "engine/core/lease.h"
#include "game/match3/blast/groups.h"

namespace MatchGame::Scenes {

class Reshuffle;

// Shows a move to players who wait, and finds boards that have none.
class Hints : public Tracked
{
public:
    Hints(Board& board, Groups& groups, Reshuffle& reshuffle) : board(board), groups(groups), reshuffle(reshuffle) {}

    void HighlightRandomMatch(bool highlightMatch, bool mayRegenerateOrFail);
    void ClearSuggestedMatch();
    bool CanShuffle() const; // some candy may become another
    bool IsShowing() const { return !suggestedMatch.empty(); }

private:
    void StopPointing();
    void PointAt(const Ref<Tile>& tile, std::string_view trigger);
    void PointAtSpecials();
    bool TakesPart(int index) const;

    Board& board;
    Groups& groups;
    Reshuffle& reshuffle;
    std::vector<Lease<Tile>> suggestedMatch;
};

} // namespace MatchGame::Scenes
