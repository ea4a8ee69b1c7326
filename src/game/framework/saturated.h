#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace NerioGame {

// What a player owns stops at the greatest number instead of starting anew below zero.
constexpr int32_t Saturated(int64_t sum)
{
    using Limits = std::numeric_limits<int32_t>;
    return static_cast<int32_t>(std::clamp<int64_t>(sum, Limits::min(), Limits::max()));
}

} // namespace NerioGame
