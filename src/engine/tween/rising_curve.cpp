/*
 * Samples a curve at 129 even times into a table that runs from 0 to 1 and doesn't fall. `At`
 * reads it from time to value and `Reaches` searches it from value to time, which needs that
 * order. Tables for the named eases are made at first use and then shared.
 */
#include "engine/tween/rising_curve.h"

#include <algorithm>
#include <array>

namespace engine {

template<class F> std::shared_ptr<const RisingCurve> RisingCurve::Sample(F curve)
{
    constexpr int steps = 128;
    auto made = std::make_shared<RisingCurve>();
    made->m_samples.push_back(0);
    for (int i = 1; i < steps; ++i) {
        double highest = made->m_samples.back();
        // Dips and overshoots become level: 0.9, 1.05, 1.02 is stored as 0.9, 1, 1.
        made->m_samples.push_back(std::clamp<double>(curve(static_cast<float>(i) / steps), highest, 1));
    }
    made->m_samples.push_back(1);
    return made;
}

std::shared_ptr<const RisingCurve> RisingCurve::Of(const EaseCurve& curve)
{
    return Sample([&](float time) { return curve.Evaluate(time); });
}

std::shared_ptr<const RisingCurve> RisingCurve::Of(Ease ease)
{
    // Default counts as straight here, unlike in `Evaluate`.
    if (ease == Ease::Default || ease == Ease::Linear) return nullptr;
    static std::array<std::shared_ptr<const RisingCurve>, static_cast<size_t>(Ease::InOutFlash) + 1> all;
    auto& rising = all.at(static_cast<size_t>(ease));
    if (!rising) rising = Sample([&](float time) { return Evaluate(ease, time); });
    return rising;
}

double RisingCurve::At(double time) const
{
    double place = std::clamp(time, 0.0, 1.0) * static_cast<double>(m_samples.size() - 1);
    // At time 1 the index stays at 127, so a next sample exists.
    size_t index = std::min(static_cast<size_t>(place), m_samples.size() - 2);
    return m_samples[index] + (m_samples[index + 1] - m_samples[index]) * (place - static_cast<double>(index));
}

double RisingCurve::Reaches(double at) const
{
    if (at <= 0) return 0;
    // Finds the first sample not below `at`, hence the earliest time on a level stretch. Both end
    // samples are left out, so `above[-1]` exists and `above` can be read.
    auto above = std::lower_bound(m_samples.begin() + 1, m_samples.end() - 1, at);
    double before = above[-1], part = *above > before ? (at - before) / (*above - before) : 1;
    return (static_cast<double>(above - m_samples.begin()) - 1 + std::clamp(part, 0.0, 1.0)) /
           static_cast<double>(m_samples.size() - 1);
}

} // namespace engine
