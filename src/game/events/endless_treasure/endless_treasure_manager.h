#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the endless treasure: it is not offered yet.
struct EndlessTreasureManager : Singleton<EndlessTreasureManager>
{
    void Init() {}
    bool HasFreeReward() const { return runs; }
    bool CheckDayFirstOpen() const { return runs; }       // home opens for the first time today
    bool CheckDayFinshLevelFirst() const { return runs; } // after the day's first level

    bool runs = false; // in tests
};

} // namespace NerioGame
