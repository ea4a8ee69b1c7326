#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Counts how often something happened today. The count is stored under its key, so several counters with one key always
// agree.
class DailyCounter
{
public:
    static constexpr int FIRST_DAY_TIMES = 99999; // more than any limit

    // `exceptFirstDay`: nothing may happen on the first day, so the count is `FIRST_DAY_TIMES` then. `isServerTime`:
    // days are counted by the server's clock, and the count is 0 until the server has answered.
    DailyCounter(std::string_view key, bool exceptFirstDay, bool isServerTime);

    int GetTodayTimes() const;
    void AddToday() const;

private:
    bool HasBegun() const; // whether there is a count of today
    void StampNow() const;

    std::string timesKey, dateKey;
    bool exceptFirstDay, isServerTime;
};

} // namespace NerioGame
