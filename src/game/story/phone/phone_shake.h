#pragma once

#include "engine/core/object.h"
#include "engine/tween/tween.h"

namespace NerioGame {

// A phone that buzzes: after half a second it trembles for 0.72 s.
void AppendShake(engine::Sequence& sequence, engine::Object& phone);

} // namespace NerioGame
