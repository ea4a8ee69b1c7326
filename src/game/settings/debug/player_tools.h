#pragma once

#include <cstdint>

namespace NerioGame {

// What testers give the player, or take away with a number below 0.
struct PlayerTools
{
    static void AddCoins(int32_t count); // and as much money
    static void AddDiamonds(int32_t count);
    static void AddBoosters(int32_t count, bool notify); // those of levels
    static void AddBoardBoosters(int32_t count);         // those chosen before a level
    static void AddBoardBoosterTime(int32_t seconds);    // of them without end
    static void AddLifeTime(int32_t seconds);            // of lives without end

    static constexpr int32_t all = 999999, allBoosters = 999; // more than anybody has
};

} // namespace NerioGame
