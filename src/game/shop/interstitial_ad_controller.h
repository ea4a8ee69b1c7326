#pragma once

#include <string_view>

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for adverts between screens: none is shown yet.
struct InterstitialAdController : Singleton<InterstitialAdController>
{
    void CheckShowInterAd(int /*level*/, int /*chapterId*/, std::string_view /*showPoint*/) {}
    void CheckInterAdConfig(int /*level*/, int /*chapterId*/) {}
};

} // namespace NerioGame
