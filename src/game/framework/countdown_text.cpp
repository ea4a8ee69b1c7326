/*
 * Turns a number of seconds into countdown texts, with a whole day as the border between the two
 * styles.
 */
#include "game/framework/countdown_text.h"

#include "engine/core/format.h"
#include "game/framework/time_util.h"

namespace NerioGame {

std::string DaysAndHours(int seconds)
{
    // Minutes are cut off: 277200 to 280799 all give "3d 5h".
    return Format("{0}d {1}h", seconds / aDay, seconds % aDay / 3600);
}

std::string HoursToSeconds(int seconds)
{
    // 18729 gives "05:12:09". Hours don't wrap at a day: 90000 gives "25:00:00".
    return Format("{0:00}:{1:00}:{2:00}", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}

std::string TimeLeft(int seconds)
{
    return seconds >= aDay ? DaysAndHours(seconds) : HoursToSeconds(seconds);
}

std::string AboutTimeLeft(int seconds)
{
    return seconds >= aDay ? TimeUtil::FormatCountdown(seconds, CountdownFormat::DD_HH, "{0}d {1}h", false)
                           : HoursToSeconds(seconds);
}

} // namespace NerioGame
