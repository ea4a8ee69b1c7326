/*
 * Writes seconds as clock or unit texts and large amounts with a suffix, and also answers where
 * the clock and the pointer stand. The divisions are whole, so a started unit is cut off, not
 * rounded up.
 */
#include "game/framework/spare/format_helpers.h"

#include <cstdio>
#include <iterator>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/input.h"
#include "engine/core/text.h"
#include "engine/ui/events.h"

namespace NerioGame {

namespace {

std::string TwoDigits(int32_t number)
{
    return Format("{0:00}", number);
}

} // namespace

std::string FormatHelpers::FormatHms(int32_t totalSeconds)
{
    return Format("{0}:{1}:{2}", GetHourText(totalSeconds), GetMinuteText(totalSeconds), GetSecondText(totalSeconds));
}

std::string FormatHelpers::FormatMs(int32_t totalSeconds)
{
    return Format("{0:00}:{1:00}", totalSeconds / 60, totalSeconds % 60);
}

std::string FormatHelpers::GetHourText(int32_t totalSeconds)
{
    return TwoDigits(totalSeconds / 3600);
}

std::string FormatHelpers::GetMinuteText(int32_t totalSeconds)
{
    return TwoDigits(totalSeconds / 60 % 60);
}

std::string FormatHelpers::GetSecondText(int32_t totalSeconds)
{
    return TwoDigits(totalSeconds % 60);
}

std::string FormatHelpers::FormatClock(int32_t totalSeconds, bool forceThree)
{
    // Exactly 3600 still gives "60:00", while 3601 gives "01:00:01".
    return totalSeconds > 3600 || forceThree ? FormatHms(totalSeconds) : FormatMs(totalSeconds);
}

std::string FormatHelpers::FormatDhms(int32_t totalSeconds)
{
    constexpr int32_t day = 86400;
    // For 93784 the day is 1 and 7384 seconds remain, which gives "01:02:03:04".
    return Format("{0:00}:{1}", totalSeconds / day, FormatHms(totalSeconds % day));
}

std::string FormatHelpers::FormatUnitsDuration(int32_t totalSeconds)
{
    if (totalSeconds < 3600) return Format("{0}分{1}秒", totalSeconds / 60, totalSeconds % 60);
    // From one hour on the seconds are dropped: 7500 and 7530 both give "2时5分".
    return Format("{0}时{1}分", totalSeconds / 3600, totalSeconds / 60 % 60);
}

std::string FormatHelpers::FormatAmount(Decimal num)
{
    // Negative amounts end here, too.
    if (num < 1) return "0";
    if (num < 100'000'000) return Format("{0:###,###}", num.ToDouble());

    auto amount = static_cast<float>(num.ToDouble());
    // Starts at 1 because the last three whole digits will stand behind the point, which is one
    // more division by a thousand. 123,456,789 is divided once to about 123456.8, the power
    // becomes 2, and the text is "123.456M".
    int power = 1;
    for (; amount >= 1'000'000; ++power) amount /= 1000;
    char text[32];
    std::snprintf(text, sizeof text, "%.7g", amount); // a float has no more digits for certain
    std::string_view digits = Split(text, '.')[0];    // four to six
    // This can't go below 1: the amount begins at a hundred million and is divided only while it
    // is at least a million, so a thousand or more remains.
    size_t point = digits.size() - 3;
    return Format("{0}.{1}{2}", digits.substr(0, point), digits.substr(point), GetUnitSuffix(power));
}

std::string_view FormatHelpers::GetUnitSuffix(int power)
{
    static constexpr std::string_view suffixes[] = {"",  "K", "M",  "B",  "T",  "q",  "Q",  "s",  "S",  "o",  "n",
                                                    "d", "u", "du", "tr", "qu", "Qu", "se", "Se", "oc", "no", "vi"};
    return power > 0 && power < static_cast<int>(std::size(suffixes)) ? suffixes[power] : "";
}

int64_t FormatHelpers::GetNowSeconds()
{
    // Because the count starts at 8 o'clock local time, it equals Unix time where the clock is
    // eight hours ahead of UTC.
    return (WallClock::Local() - DateTime::Of(1970, 1, 1, 8)).ticks / TimeSpan::ticksPerSecond;
}

bool FormatHelpers::IsPointerOverUI()
{
    return EventSystem::InterfaceHitsAt(Input::Pointer()).size() > 1;
}

} // namespace NerioGame
