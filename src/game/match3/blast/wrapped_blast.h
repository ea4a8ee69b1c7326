#pragma once

#include "game/match3/blast/sweeps.h"

namespace MatchGame::Scenes {

// Wrapped candies: a square bursts; of two of them, a larger one in three waves.
class WrappedBlast : public Tracked
{
public:
    explicit WrappedBlast(Board& board) : board(board) {}

    void Explode(int x, int y, BlastOptions options = {});
    void ExplodeTwo(int x, int y, const Ref<Tile>& other, BlastOptions options = {}); // takes the other off the board

private:
    bool Arm(int x, int y, const BlastOptions& options, bool isTwo);
    Routine ExplodeOne(Cell centre, bool floorEffect);
    Routine ExplodeBoth(Cell centre, Ref<Tile> other, bool floorEffect);
    void Wave(const std::vector<Cell>& cells, bool floorEffect);

    Board& board;
};

} // namespace MatchGame::Scenes
