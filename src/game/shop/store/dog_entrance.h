#pragma once

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The dog peeps over the edge of an offer, then it speaks. Heights count from the middle of the dialog.
void LetDogPeep(Object& dog, float hidden, float peeping, Object& bubble, Action<> speaks = {});

} // namespace NerioGame
