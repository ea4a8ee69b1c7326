#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// They spring up one after the other, the first one after so many seconds.
void PopInOneByOne(const std::vector<Ref<Object>>& things, float delay);

} // namespace NerioGame
