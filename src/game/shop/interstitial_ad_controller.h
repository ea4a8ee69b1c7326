#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for adverts between screens: none is shown yet.
struct InterstitialAdController : Singleton<InterstitialAdController>
{
    void CheckInterAdConfig(int /*level*/, int /*chapterId*/) {}
};

} // namespace NerioGame
