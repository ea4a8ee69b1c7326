#pragma once

#include <memory>
#include <vector>

#include "engine/tween/ease_curve.h"

namespace engine {

// An ease that never goes back, for time lines: it can also tell when a place is reached.
class RisingCurve
{
public:
    static std::shared_ptr<const RisingCurve> Of(Ease ease); // null for a straight line
    static std::shared_ptr<const RisingCurve> Of(const EaseCurve& curve);

    double At(double time) const;    // both from 0 to 1
    double Reaches(double at) const; // the first time at which its value is `at`

private:
    template<class F> static std::shared_ptr<const RisingCurve> Sample(F curve);

    std::vector<double> m_samples;
};

} // namespace engine
