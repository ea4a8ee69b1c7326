#pragma once

#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the offer to save a streak after a loss: it doesn't come yet.
struct StreakWinRetryDialog
{
    static inline PerRun<bool> HasShownRetry; // once for each level that is played
};

} // namespace NerioGame
