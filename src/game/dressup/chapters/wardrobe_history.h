#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// Players who came before there was a wardrobe find in it what their characters have worn.
struct WardrobeHistory
{
    static void SendOnce(); // in the life of an installation
};

} // namespace NerioGame
