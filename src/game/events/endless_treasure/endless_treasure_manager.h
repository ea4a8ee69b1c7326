#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the endless treasure: it is not offered yet.
struct EndlessTreasureManager : Singleton<EndlessTreasureManager>
{
    void Init() {}
};

} // namespace NerioGame
