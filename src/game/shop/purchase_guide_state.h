#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for what leads players to the shop, some times a day: nothing does yet.
struct PurchaseGuideState : Singleton<PurchaseGuideState>
{
    void MarkShown() {}
};

} // namespace NerioGame
