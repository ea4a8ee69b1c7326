/*
 * Works out when a row's notice should fire. Rows for a window get a random minute in local time,
 * which is then converted to UTC; the others count from the present UTC time, either by a fixed
 * delay or until the lives are full. Rows whose day has passed are dropped before any time is
 * drawn.
 */
#include "game/player/notification_times.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "game/framework/time_util.h"
#include "game/player/energy_cd_manager.h"
#include "game/services/analytics/user_lt_manager.h"

namespace NerioGame {

namespace {

// Turns 930 into 9 * 60 + 30 = 570 minutes after midnight. Minutes of 60 carry over, so 1860 means
// 19:00.
DateTime At(DateTime day, int hourAndMinute) // HHMM
{
    return day.Date() + TimeSpan::FromSeconds((hourAndMinute / 100 * 60 + hourAndMinute % 100) * 60);
}

DateTime ToLocal(DateTime utc)
{
    return TimeUtil::UnixToLocalDateTime(utc.UnixSeconds());
}

DateTime ToUtc(DateTime local)
{
    return DateTime::FromUnixSeconds(TimeUtil::LocalDateTimeToUnix(local));
}

DateTime After(double seconds)
{
    return WallClock::Utc() + TimeSpan::FromSeconds(seconds);
}

// At some hours a notice about lives would disturb. It is put off until such an hour has ended.
DateTime OutsideQuietHours(DateTime utc)
{
    DateTime time = ToLocal(utc);
    for (auto [begin, end] : {std::pair{930, 1030}, {2130, 2230}}) {
        // The bounds themselves are allowed: 21:45 moves to 22:30, while exactly 21:30 stays.
        if (time > At(time, begin) && time < At(time, end)) return ToUtc(At(time, end));
    }
    return utc;
}

// Waits for the later of the two: the seconds until lives are full, or ConditionValue in minutes.
DateTime WhenLivesAreFull(const DRNotification& row)
{
    return OutsideQuietHours(
        After(std::max<double>(EnergyCDManager::Instance().GetFullLiveSpan(), row.ConditionValue * 60.0)));
}

// A random minute within the row's window of the day, in local time like `now`. If the window has begun already, the
// past part of it doesn't count.
DateTime WithinWindow(const DRNotification& row, DateTime now, int today)
{
    DateTime begin = At(now, row.ScheduleValue1), end = At(now, row.ScheduleValue2);
    bool isOver = now >= end, mayBeToday = row.LtLimit == 0 || row.LtLimit == today;
    // Starts at the next full minute. For a window from 1800 to 2000 at 18:30, it begins at 18:31
    // and leaves 89 minutes to draw from. At 18:59 the sum is 1860, which At reads as 19:00.
    if (mayBeToday && now > begin && !isOver) begin = At(now, now.Hour() * 100 + now.Minute() + 1);
    int minutes = Random::Between(0, static_cast<int>((end - begin).TotalMinutes()));

    // A window that is over moves to tomorrow, unless the row fixes the day itself. LtLimit 3 on
    // day 1 adds two days; only without such a limit does "addition_day" count.
    int days = isOver ? 1 : 0;
    if (row.LtLimit != 0)
        days = row.LtLimit - today;
    else if (row.Condition == "addition_day")
        days = row.ConditionValue;
    return begin + TimeSpan::FromSeconds(minutes * 60) + TimeSpan::FromDays(days);
}

} // namespace

std::optional<DateTime> GenerateFireTime(const DRNotification& row)
{
    DateTime now = WallClock::Local();
    int today = UserLTManager::LT();
    bool isWindow = row.ScheduleType == NotificationSchedule::Window;
    if (row.LtLimit != 0 && row.LtLimit < today) return std::nullopt;
    // On the row's last day a finished window has no later day to move to, so nothing is planned.
    // WithinWindow relies on this and on the check above.
    if (isWindow && row.LtLimit == today && now >= At(now, row.ScheduleValue2)) return std::nullopt;

    DateTime time;
    if (isWindow)
        time = ToUtc(WithinWindow(row, now, today));
    else if (row.Condition == "reach_full_live")
        time = WhenLivesAreFull(row);
    else
        time = After(row.ScheduleValue1 * 60.0);
    Log::Info("NotiMgr_GenerateFireTime={0}, Id={1}", ToLocal(time).Write("yyyy-MM-dd HH:mm:ss"), row.NotificationId);
    return time;
}

} // namespace NerioGame
