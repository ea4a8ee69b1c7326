#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// What a won level pays. It is stored with the win, and each currency is paid once: when it has flown to its counter,
// or at the next start when the game ended before.
struct LevelWinnings
{
    int32_t levelNum = 0;
    int32_t coins = 0, diamonds = 0, money = 0;

    void Store() const;
    static void PayCoins();
    static void PayDiamonds();
    static void PayMoney();
    static void PayAll();
};

} // namespace NerioGame
