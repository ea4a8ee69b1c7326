/*
 * Computes points on quadratic curves that bulge to one side of the straight way.
 */
#include "game/ui/trails/bezier_path.h"

#include <glm/geometric.hpp>

namespace NerioGame {

Vec3 BezierPath::GetControlPoint(Vec3 startPos, Vec3 endPos, float offset)
{
    Vec3 way = endPos - startPos;
    // The double cross product is at right angles to the way and leans upwards: from (0,0,0) to
    // (2,0,0) with offset 3, the control point is (1,3,0).
    Vec3 side = glm::cross(way, glm::cross(Vec3(0, 1, 0), way));
    float length = glm::length(side);
    side = length > 0.00001f ? side / length : Vec3(0);
    return (startPos + endPos) / 2.0f + side * offset;
}

std::vector<Vec3> BezierPath::GetQuadraticPoints(Vec3 startPoint, Vec3 controlPoint, Vec3 endPoint, int segmentNum)
{
    std::vector<Vec3> points{startPoint};
    // Gives segmentNum + 1 points, the start included; with 0 segments only the start.
    for (int i = 1; i <= segmentNum; ++i) {
        float t = static_cast<float>(i) / static_cast<float>(segmentNum), left = 1 - t;
        points.push_back(left * left * startPoint + 2 * t * left * controlPoint + t * t * endPoint);
    }
    return points;
}

std::vector<Vec3> BezierPath::GetCurvePoints(Vec3 startPoint, Vec3 endPoint, int segmentNum)
{
    return GetQuadraticPoints(startPoint, GetControlPoint(startPoint, endPoint, 3), endPoint, segmentNum);
}

} // namespace NerioGame
