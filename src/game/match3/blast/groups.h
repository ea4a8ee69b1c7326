#pragma once

#include "game/match3/blast/match.h"
#include "game/match3/board/board.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

// Which pieces belong together: candies of one colour, and specials that can be combined
class Groups : public Tracked
{
public:
    explicit Groups(Board& board) : board(board) {}

    Ref<Candy> GetCandy(int x, int y) const;            // one that may join a group
    bool CanMatchTile(int x, int y) const;              // lotion and adobe keep their candies to themselves
    Match GetMatches(const Ref<Tile>& tile) const;      // a lone candy has an empty one
    bool MakesSpecial(const Match& match) const;        // it is large enough, and leaves room for one
    std::vector<Match> GetAllCreateBooserMatch() const; // those that do
    Match Leaving(const Match& match) const;            // what its blast takes off the board: vines keep their candies
    std::vector<Match> LargestMatches() const;
    std::vector<Ref<Candy>> GetNormalCandyList(int limitLine = -1) const; // free to become something else; above a row

    Match GetBoosterMatches(const Ref<Tile>& tile) const;
    std::vector<Ref<Tile>> GetBoosterMatchesCenter(const Match& match) const; // the two that combine

    // Candies show what their group would leave, specials glow when they can combine.
    void UpdateCandySprite();
    void UpdateCandySprite(const Ref<Tile>& tile);
    void DoSpecialMatch(const Ref<Tile>& tile);
    void ChangeSprite(int x, int y); // around a cell that has changed

private:
    // Every group once, found from its first cell in row order
    template<class Keep> void ForEachMatch(Keep keep) const;

    Board& board;
};

} // namespace MatchGame::Scenes
