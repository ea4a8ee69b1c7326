#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <type_traits>
#include <utility>

#include "engine/core/math.h"

namespace engine {

// What a tween changes. The fraction has gone through the ease: it may lie outside of 0 to 1.
class Motion
{
public:
    virtual ~Motion() = default;
    virtual void Begin(bool isRelative) = 0;     // from the value it finds to the given one
    virtual void BeginFrom(bool isRelative) = 0; // from the given value, shown at once, to the one it finds
    // `runsBefore` counts the earlier runs if they add up, else it is 0.
    virtual void Show(double fraction, int runsBefore) = 0;
    virtual void BeginAgain() = 0; // the same change, from the value it finds now
};

template<class T> T Between(const T& from, const T& to, double fraction)
{
    if (fraction == 0) return from;
    if (fraction == 1) return to; // exactly
    if constexpr (std::is_integral_v<T>) {
        double value = std::round(from + (static_cast<double>(to) - from) * fraction);
        return static_cast<T>(std::clamp<double>(value, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    } else {
        return Lerp(from, to, static_cast<float>(fraction));
    }
}

template<class T> T Sum(const T& a, const T& b)
{
    if constexpr (std::is_same_v<T, Color>)
        return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a};
    else
        return a + b;
}

template<class T> T Difference(const T& a, const T& b)
{
    if constexpr (std::is_same_v<T, Color>)
        return {a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a};
    else
        return a - b;
}

// One value on the straight way to another.
template<class T, class Get, class Set> class ValueMotion final : public Motion
{
public:
    ValueMotion(T to, Get get, Set set) : m_from(to), m_to(to), m_get(std::move(get)), m_set(std::move(set)) {}

    void Begin(bool isRelative) override
    {
        m_from = m_get();
        if (isRelative) m_to = Sum(m_from, m_to);
    }
    void BeginFrom(bool isRelative) override
    {
        T found = m_get();
        m_from = isRelative ? Sum(found, m_to) : m_to;
        m_to = found;
        m_set(m_from);
    }
    void Show(double fraction, int runsBefore) override { m_set(Between(m_from, m_to, fraction + runsBefore)); }
    void BeginAgain() override
    {
        T change = Difference(m_to, m_from);
        m_from = m_get();
        m_to = Sum(m_from, change);
    }

private:
    T m_from, m_to;
    Get m_get;
    Set m_set;
};

} // namespace engine
