#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the VIP club: nobody is a member yet.
struct GlobalVipDataManager : Singleton<GlobalVipDataManager>
{
    void Init() {}
    int GetMaxLive() const { return 0; } // extra lives
};

} // namespace NerioGame
