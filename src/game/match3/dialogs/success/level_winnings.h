#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// What a won level pays. It is owed from the moment of the win; each currency is paid when it has flown to its counter.
struct LevelWinnings
{
    int32_t levelNum = 0;
    int32_t coins = 0, diamonds = 0, money = 0;
    bool isBonusLevel = false;
    bool isRaised = false; // by an advert
    int32_t debt = 0;      // its number, once it's owed

    LevelWinnings WithBonus() const; // and what members of the clubs get besides
    void Owe();                      // all of it; again after each change
    void Pay(int32_t currency) const;
    void Pay() const;
};

} // namespace NerioGame
