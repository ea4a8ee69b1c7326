#pragma once

#include <cstdint>

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the player's wardrobe: how far its guide has come is all there is yet, and it isn't kept.
struct WardrobeOneProxy : Singleton<WardrobeOneProxy>
{
    void SetGuideStep(int32_t step) { GuideStatus = step; }
    void GuideStart() { IsGuiding = true; }
    void GuideFinish() { IsGuideFinish = true, IsGuiding = false; }

    int32_t GuideStatus = 0; // a `NewPlayerGuideStep`
    bool IsGuiding = false, IsGuideFinish = false;
};

} // namespace NerioGame
