/*
 * Counts the player's days from the first call of this method, whose local date is kept in the
 * settings as JSON.
 */
#include "game/events/vibe_theme/vibe_theme_manager.h"

#include <algorithm>

#include "app/settings.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/io/json.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

int VibeThemeManager::GetActiveDay() const
{
    constexpr std::string_view firstDayKey = "user_active_day_date";
    DateTime today = WallClock::Local().Date(), first = today;
    std::string stored = GameEntry::Setting()->GetString(firstDayKey);
    if (stored.empty())
        GameEntry::Setting()->SetString(firstDayKey, WriteJson(today));
    else
        Guarded("the player's first day", [&] { ReadJson(stored, first); });
    // The first day counts as 1: with the 3rd stored and today the 5th, 2 days lie between, which
    // gives 3.
    int day = std::max((today - first).Days(), 0) + 1; // also where the clock was set back
    Log::Info("激活天数: {0}", day);
    return day;
}

} // namespace NerioGame
