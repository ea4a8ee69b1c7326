#pragma once

#include <string>

#include "levels/level.h"
#include "test_player.h"

namespace levels {

// How often somebody who plays with some care should win a level: nearly always at first, later three times in four, in
// waves of ten that begin easily after each hard level. That one takes two attempts, a super hard one about three, and
// hardly anybody needs more than twelve.
double WantedWinRate(int number, int position);

struct Limits
{
    int moves = 0, hardMoves = 0;
    int usual = 0;       // moves that are enough for half of all plays
    int unlucky = 0;     // moves that are enough for nine plays in ten
    double shuffles = 0; // how often the board is shuffled in a play
    bool canStick = false;
};

// Plays a level with moves to spare and counts what it takes.
Limits FindLimits(TestPlayer& player, const content::Level& level, int number, int plays);

// Bonus levels are never lost; they have the moves that bring about so many coins.
int MovesForCoins(TestPlayer& player, const content::Level& level, int number, int coins);

// Long enough to be a level, short enough to be tried again, and not a matter of luck alone
bool IsFun(const Limits& limits, const content::Level& level);

std::string WithLimits(const std::string& drawing, const Limits& limits);

} // namespace levels
