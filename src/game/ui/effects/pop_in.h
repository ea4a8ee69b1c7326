#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Makes them spring up one after the other. `delay`: seconds before the first one.
void PopInOneByOne(const std::vector<Ref<Object>>& things, float delay);

} // namespace NerioGame
