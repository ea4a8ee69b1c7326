#pragma once

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A template names a text of the dictionary by its key alone, as in text="90200". This makes all such texts below the
// object follow the player's language; forms do it by themselves.
void LocalizeTexts(Object& object);

} // namespace NerioGame
