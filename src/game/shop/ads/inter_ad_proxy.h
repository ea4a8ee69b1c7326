#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for what is remembered of adverts between screens: how many levels were lost or left since the last one.
struct InterAdProxy : Singleton<InterAdProxy>
{
    void IncrementShowCount() { ++failCountSinceInterAd; }

    int failCountSinceInterAd = 0;
};

} // namespace NerioGame
