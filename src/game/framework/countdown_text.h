#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

inline constexpr int aDay = 86400; // s

// How long an event still runs, from its seconds
std::string DaysAndHours(int seconds);   // "3d 5h"
std::string HoursToSeconds(int seconds); // "05:12:09"
std::string TimeLeft(int seconds);       // "3d 5h" from a whole day on, "05:12:09" below
std::string AboutTimeLeft(int seconds);  // the same, but hours are rounded up from 31 minutes on

} // namespace NerioGame
