#pragma once

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A lock that doesn't open shakes its head three times; `seconds` are those of one way.
Sequence Wiggle(Object& lock, float seconds);

} // namespace NerioGame
