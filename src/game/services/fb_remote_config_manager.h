#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for settings from the net: the built-in ones hold.
struct FBRemoteConfigManager : Singleton<FBRemoteConfigManager>
{
    void Init() {}
};

} // namespace NerioGame
