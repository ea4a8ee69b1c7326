#pragma once

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Something that the player gets pops up where it stands, rises a little and flies to its place. Once it has arrived it
// is hidden and back where it was.
Sequence PopAndFly(Object& thing, Vec3 target);

} // namespace NerioGame
