#pragma once

#include "engine/io/preferences.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the question whether the player may be tracked: it is not asked yet.
struct ATTManager : Singleton<ATTManager>
{
    void Init() {}
    void AddCanydGameToHomeCount()
    {
        Preferences::SetInt("CanydGameToHome", Preferences::GetInt("CanydGameToHome") + 1);
    }
};

} // namespace NerioGame
