#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/decimal.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Countdowns, durations and large amounts as short texts
struct FormatHelpers
{
    static std::string FormatHms(int32_t totalSeconds); // "01:02:03"; hours go on beyond a day
    static std::string FormatMs(int32_t totalSeconds);  // "75:05"
    static std::string GetHourText(int32_t totalSeconds);
    static std::string GetMinuteText(int32_t totalSeconds);
    static std::string GetSecondText(int32_t totalSeconds);
    static std::string FormatClock(int32_t totalSeconds, bool forceThree = false); // with hours beyond 3600 s
    static std::string FormatDhms(int32_t totalSeconds);                           // "01:02:03:04"
    static std::string FormatUnitsDuration(int32_t totalSeconds);                  // "5分20秒", "2时5分"

    static std::string FormatAmount(Decimal num);     // "99,999,999", "123.456M"
    static std::string_view GetUnitSuffix(int power); // of a thousand: "K", "M"; nothing beyond the 21st

    static int64_t GetNowSeconds(); // since 8 o'clock of the first day of 1970, by the local clock
    static bool IsPointerOverUI();  // over more than one element
};

} // namespace NerioGame
