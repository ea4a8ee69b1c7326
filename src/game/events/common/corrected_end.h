#pragma once

#include <cstdint>

#include "game/framework/countdown_text.h"

namespace NerioGame {

// When something ends that lasts so long, all in seconds. A stored end that lies more than a day too far away was
// written while the clock was wrong, and would keep the next one away for years: it lasts from now on.
inline int64_t CorrectedEnd(int64_t stored, int64_t now, int64_t length)
{
    return stored > now + length + aDay ? now + length : stored;
}

} // namespace NerioGame
