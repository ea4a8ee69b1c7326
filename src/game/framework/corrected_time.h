#pragma once

#include <cstdint>
#include <utility>

#include "game/framework/countdown_text.h"

namespace NerioGame {

// Corrects the stored begin or end of an event. The phone's clock may be changed at any time, so call this whenever the
// value is read. `ifNew` is the value that it would have if the event began now. A stored time that lies more than a
// day beyond that was written while the clock was wrong, and would keep the next event away for years: it moves to
// `setAside`, and the event begins now. Should the present clock be the wrong one, the old time comes back as soon as
// it fits again. All times are seconds, unless `day` says how many other units a day has.
inline void CorrectTime(int64_t& stored, int64_t& setAside, int64_t ifNew, int64_t day = aDay)
{
    if (setAside > 0 && setAside <= ifNew + day) stored = std::exchange(setAside, 0);
    if (stored > ifNew + day) setAside = std::exchange(stored, ifNew);
}

} // namespace NerioGame
