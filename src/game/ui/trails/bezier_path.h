#pragma once

#include <vector>

#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The curves along which things fly.
struct BezierPath
{
    // Beside the middle of the way, so far up; a way straight up or down has no side.
    static Vec3 GetControlPoint(Vec3 startPos, Vec3 endPos, float offset);
    static std::vector<Vec3> GetQuadraticPoints(Vec3 startPoint, Vec3 controlPoint, Vec3 endPoint, int segmentNum);
    static std::vector<Vec3> GetCurvePoints(Vec3 startPoint, Vec3 endPoint, int segmentNum);
};

} // namespace NerioGame
