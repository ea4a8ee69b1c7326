#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Chooses what a cell gets: its kind and its colour.
class PieceMaker : public Tracked
{
public:
    explicit PieceMaker(Board& board) : board(board) {}

    Ref<Tile> CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types,
                         const std::vector<float>& weights, const std::vector<uint8_t>& ofGoals);
    Ref<Tile> CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type);
    CandyColor GetRandomColor(int x, int y, CandyColor oldColor, bool runtime);
    CandyColor GetRandomCandyColor();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
