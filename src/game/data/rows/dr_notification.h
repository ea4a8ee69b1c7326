#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// A reminder that the phone shows while the game is away. Rows of one notification take turns.
struct DRNotification : app::DataRow
{
    FIELDS(DRNotification, DataRow, NotificationId, Title, Body, LtLimit, ScheduleType, ScheduleValue1, ScheduleValue2,
           Land, Condition, ConditionValue, Loop, LimitPerDay)
    NUMBERED_COLUMNS(ScheduleValue, 1, ScheduleValue1, ScheduleValue2)

    int32_t NotificationId = 0;
    std::string Title;
    std::string Body;
    int32_t LtLimit = 0;        // day since the first start; 0: any
    int32_t ScheduleType = 0;   // 1: within a window of the day; 2: after a delay
    int32_t ScheduleValue1 = 0; // begin as HHMM, or minutes
    int32_t ScheduleValue2 = 0; // end as HHMM, or priority
    std::string Land;
    std::string Condition;
    int32_t ConditionValue = 0;
    int32_t Loop = 0;
    int32_t LimitPerDay = 0; // 0: none
};

} // namespace NerioGame
