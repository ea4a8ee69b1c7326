#pragma once

#include "mix.h"
#include "recipe.h"

namespace content {

Sound Render(const Effect& effect, int steps = 0); // moved up by so many steps of the scale
Sound Render(const Song& song);                    // a loop

} // namespace content
