/*
 * Adds `speed` times the frame time to the z angle at each update.
 */
#include "game/ui/elements/ui_rotate.h"

#include <cmath>

#include "engine/core/clock.h"

namespace NerioGame {

REGISTER_TYPE(UIRotate);

void UIRotate::Update()
{
    Vec3 angles = Owner().LocalAngles();
    // The sign stays: 350 + 20 gives 10, -350 - 20 gives -10.
    angles.z = std::fmod(angles.z + speed * static_cast<float>(Clock::Delta()), 360.0f);
    Owner().SetLocalAngles(angles);
}

} // namespace NerioGame
