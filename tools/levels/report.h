#pragma once

#include <string>
#include <vector>

#include "test_player.h"

namespace levels {

// How a level went, over all its plays
struct LevelReport
{
    int number = 0;
    std::string rank; // "hard", "super hard", "bonus"
    int moves = 0;
    int plays = 0, wins = 0;
    int movesLeft = 0; // after all that were won
    int coins = 0, reshuffles = 0, stuck = 0;
    double seconds = 0;

    void Add(const PlayResult& play);
    double WinRate() const { return plays > 0 ? static_cast<double>(wins) / plays : 0; }
    double ShareLeft() const; // of the moves, when it was won
};

std::string TableOf(const std::vector<LevelReport>& reports);
std::string CurveOf(const std::vector<LevelReport>& reports); // SVG: win rates over the levels

} // namespace levels
