/*
 * Counts how often something happened today, with a number and a date in the preferences under the
 * counter's key. The number holds only while the date is today's, so nothing has to reset it at
 * midnight.
 */
#include "game/services/daily_counter.h"

#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/framework/time_util.h"
#include "game/services/net/real_time_manager.h"

namespace NerioGame {

DailyCounter::DailyCounter(std::string_view key, bool exceptFirstDay, bool isServerTime)
    : timesKey(Format("daily_{0}_times", key)),
      dateKey(Format("daily_{0}_date", key)),
      exceptFirstDay(exceptFirstDay),
      isServerTime(isServerTime)
{
}

// Although const, the first call on a counter that excepts the first day stores FIRST_DAY_TIMES
// and a date.
int DailyCounter::GetTodayTimes() const
{
    if (exceptFirstDay && !Preferences::Has(dateKey)) {
        Preferences::SetInt(timesKey, FIRST_DAY_TIMES);
        StampNow();
    }
    return HasBegun() ? Preferences::GetInt(timesKey) : 0;
}

void DailyCounter::AddToday() const
{
    // Read before stamping: with 5 left from yesterday this gives 0 and 1 is stored, whereas a
    // fresh date would make the 5 look like today's.
    int times = GetTodayTimes();
    // The count stops one short of FIRST_DAY_TIMES, which is kept for the excepted day.
    bool wouldLookExcepted = exceptFirstDay && times == FIRST_DAY_TIMES - 1;
    if (!HasBegun()) StampNow();
    Preferences::SetInt(timesKey, wouldLookExcepted ? times : times + 1);
}

bool DailyCounter::HasBegun() const
{
    DateTime last;
    ReadNumber(Preferences::GetText(dateKey), last.ticks); // what is no number counts as long ago
    int64_t now = RealTimeManager::Instance().GetRealTime({}, !isServerTime);
    // A time of 0 counts as not begun.
    return now != 0 && !TimeUtil::IsNewDay(last, {now});
}

void DailyCounter::StampNow() const
{
    // The key is copied into the callback, so it doesn't depend on this counter when it runs.
    auto store = [key = dateKey](int64_t ticks) { Preferences::SetText(key, std::to_string(ticks)); };
    RealTimeManager& clock = RealTimeManager::Instance();
    clock.GetRealTime(Bind(&clock, store), !isServerTime);
}

} // namespace NerioGame
