#pragma once

#include <cmath>
#include <limits>

namespace engine {

// Rounds toward zero and clamps to the range of T; NaN gives 0.
template<class T> T WholePart(double number)
{
    using Limits = std::numeric_limits<T>;
    if (std::isnan(number)) return 0;
    if (number >= static_cast<double>(Limits::max())) return Limits::max();
    return number <= static_cast<double>(Limits::min()) ? Limits::min() : static_cast<T>(number);
}

} // namespace engine
