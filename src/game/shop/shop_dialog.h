#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the shop: what it opens with is all there is yet.
struct ShopDialog
{
    struct Data
    {
        int SourceType = 0; // where the player came from
        Action<> CloseAction;
        Vec2 position{0};
        bool PurchaseSuccessDialogEnterMutexQueue = true;
    };
};

} // namespace NerioGame
