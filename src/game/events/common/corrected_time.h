#pragma once

#include <cstdint>
#include <utility>

#include "game/framework/countdown_text.h"

namespace NerioGame {

// Corrects the stored begin or end of an event; `ifNew` is what that would be if the event began now. A time more than
// a day beyond comes from another clock, and would keep the next event away for years: it is set aside, and the event
// begins now. It counts again as soon as it is possible, for maybe the present clock is the wrong one. All in seconds,
// unless a `day` of other units is given.
inline void CorrectTime(int64_t& stored, int64_t& setAside, int64_t ifNew, int64_t day = aDay)
{
    if (setAside > 0 && setAside <= ifNew + day) stored = std::exchange(setAside, 0);
    if (stored > ifNew + day) setAside = std::exchange(stored, ifNew);
}

} // namespace NerioGame
