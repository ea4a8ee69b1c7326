#pragma once

#include <vector>

#include "engine/core/math.h"

namespace NerioGame {

// The curves along which things fly.
struct BezierPath
{
    // Beside the middle of the way, so far up; a way straight up or down has no side.
    static engine::Vec3 GetControlPoint(engine::Vec3 startPos, engine::Vec3 endPos, float offset);
    static std::vector<engine::Vec3> GetQuadraticPoints(engine::Vec3 startPoint, engine::Vec3 controlPoint,
                                                        engine::Vec3 endPoint, int segmentNum);
    static std::vector<engine::Vec3> GetCurvePoints(engine::Vec3 startPoint, engine::Vec3 endPoint, int segmentNum);
};

} // namespace NerioGame
