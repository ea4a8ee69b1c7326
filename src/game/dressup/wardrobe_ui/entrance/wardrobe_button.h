#pragma once

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

Ref<Object> WardrobeButton(); // of the home page: dialogs that lead to it fly there; nothing while home is closed
void FlyToWardrobeButton(Ref<Object> from, Action<> landed = {}); // which must be there

} // namespace NerioGame
