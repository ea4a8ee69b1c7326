#pragma once

#include <cstdint>

#include "game/dressup/chapters/chapter_clothes.h"

namespace NerioGame {

// What a finished chapter brings, and how much of it the player has: that is kept, so that a player who leaves the game
// in the middle goes on from there.
struct ChapterReward
{
    static constexpr int32_t diamonds = 300, silverCoins = 10, secondsOfLives = 1200;
    static constexpr int32_t coins = 300; // in place of diamonds, in the other layout

    enum Step : int32_t
    {
        Waiting,
        BoxOpened,
        Paid,
        Over // the story has gone on
    };
    static Step Reached(); // in the player's present chapter
    static void SetReached(Step step);

    static bool HasSilverCoins(); // once the VIP club is open
    static bool HasLives();
    // All at once. Screens hear of the diamonds when they have flown there.
    static void Pay(const ChapterClothes& clothes);
};

} // namespace NerioGame
