#pragma once

#include <string_view>

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for adverts between screens: none is shown yet.
struct InterstitialAdController : Singleton<InterstitialAdController>
{
    void CheckShowInterAd(int /*level*/, int /*chapterId*/, std::string_view /*showPoint*/) {}
    void ShowInterAdGuide(std::string_view /*scene*/) { pendingInterAdGuide = false; } // empty: the usual one
    void CheckShowAdSaleDialog() const {}
    void CheckInterAdConfig(int /*level*/, int /*chapterId*/) {}

    bool pendingInterAdGuide = false; // the first advert is explained before it comes
};

} // namespace NerioGame
