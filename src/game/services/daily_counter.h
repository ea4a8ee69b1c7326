#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How often something happened today. It only refers to what is stored under its key, so any number of them agree.
class DailyCounter
{
public:
    static constexpr int FIRST_DAY_TIMES = 99999; // more than any limit

    // `exceptFirstDay`: on the day of the first question it counts as used up. `isServerTime`: it doesn't trust the
    // device's clock, and reads 0 until the server has answered.
    DailyCounter(std::string_view key, bool exceptFirstDay, bool isServerTime);

    int GetTodayTimes() const;
    void AddToday() const;

private:
    bool HasBegun() const; // today
    void StampNow() const;

    std::string timesKey, dateKey;
    bool exceptFirstDay, isServerTime;
};

} // namespace NerioGame
