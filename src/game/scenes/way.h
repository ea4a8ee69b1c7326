#pragma once

#include "game/framework/hook.h"

namespace NerioGame {

// The player is on the way: from the tap that decides where to until they are there. While anything holds one of these,
// no button answers, and what shows by itself waits. Whoever leads on keeps one for as long as that takes, in its
// routine or in the callback that goes on: it ends with them, whatever happens to them.
class Way
{
public:
    Way() { ++count; }
    Way(const Way&) { ++count; }
    Way& operator=(const Way&) { return *this; }
    ~Way()
    {
        if (--count == 0) hasEnded();
    }

    static bool IsUnderWay() { return count > 0; }
    static inline constinit Hook<void()> hasEnded = [] {}; // what waits may show

private:
    static inline int count = 0;
};

} // namespace NerioGame
