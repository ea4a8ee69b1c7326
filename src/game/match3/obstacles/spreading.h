#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What grows or changes during play: monsters, lawn and cotton over an area, clouds from cell to cell, the colours of
// changeable candies.
class Spreading : public Tracked
{
public:
    explicit Spreading(Board& board) : board(board) {}

    // Each cell on its own, those near the centre first. Its goal asks for one more with each that is laid.
    void CreateMonster(const Area& area);
    void CreateLawn(const Area& area);
    void CreateCotton(const Area& area);

    void ExpandCloud(); // one cell a move, unless it has destroyed a cloud
    void ChangeChangeableCandy();

private:
    struct Pace;
    void Spread(const Area& area, const Pace& pace, void (Spreading::*lay)(int index));
    void LayMonster(int index);
    void LayLawn(int index);
    void LayCotton(int index);
    bool IsBlocked(int index, bool byBushes) const;
    Ref<Tile> Lay(const Ref<ObjectPool>& pool, int index);

    using Side = CloudCreaterDirectionType;
    std::vector<Side> SidesOf(const Ref<Tile>& source) const;
    bool CanBecomeCloud(const Ref<Tile>& tile) const;
    void GrowCloud(const Ref<Tile>& source, Side side, const Ref<Tile>& candy);
    void ReplaceByCloud(const Ref<Tile>& candy);

    CandyColor AnotherColor(const Candy& candy);
    void Recolor(const Ref<Candy>& candy);

    Board& board;
};

} // namespace MatchGame::Scenes
