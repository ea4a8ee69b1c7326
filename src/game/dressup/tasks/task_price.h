#pragma once

#include "game/player/price.h"

namespace NerioGame {

struct DRTasks;

// In coins, as it was first shown to the player.
Price PriceOf(const DRTasks& task);

} // namespace NerioGame
