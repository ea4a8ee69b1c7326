#pragma once

#include "game/data/rows/dr_notification.h"

namespace NerioGame {

// A reminder's plan: a window of the day (type 1, times as HHMM) or two fixed values (type 2). The other kind reads 0.
struct NotificationScheduleHelper
{
    static int GetStartHour(const DRNotification& row) { return IsWindow(row) ? row.ScheduleValue1 / 100 : 0; }
    static int GetStartMinute(const DRNotification& row) { return IsWindow(row) ? row.ScheduleValue1 % 100 : 0; }
    static int GetEndHour(const DRNotification& row) { return IsWindow(row) ? row.ScheduleValue2 / 100 : 0; }
    static int GetEndMinute(const DRNotification& row) { return IsWindow(row) ? row.ScheduleValue2 % 100 : 0; }
    static int GetFixedValue1(const DRNotification& row) { return row.ScheduleType == 2 ? row.ScheduleValue1 : 0; }
    static int GetFixedValue2(const DRNotification& row) { return row.ScheduleType == 2 ? row.ScheduleValue2 : 0; }

private:
    static bool IsWindow(const DRNotification& row) { return row.ScheduleType == 1; }
};

} // namespace NerioGame
