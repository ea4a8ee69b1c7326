#pragma once

#include <optional>

#include "engine/core/date_time.h"
#include "game/data/rows/dr_notification.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How a row says when
struct NotificationSchedule
{
    static constexpr int Window = 1, Delay = 2; // within a part of the day; some time after the player left
};

// When the notice of a row is shown, in UTC, if it is planned at this moment. The row means times of the player's day;
// within a window chance decides. Nothing when the row's day is over.
std::optional<DateTime> GenerateFireTime(const DRNotification& row);

} // namespace NerioGame
