/*
 * Resets freshly cloned objects, sorts the direction between two points into eight sectors, and
 * measures how far a rectangle must move to lie inside an area again.
 */
#include "game/framework/spare/c_utility.h"

#include <cmath>

#include <glm/geometric.hpp>

namespace NerioGame {

namespace {

// Handles one axis. The lower edge is checked first, so its correction wins when both edges stick
// out. For an area from -50 with size 100, a span from 30 to 70 gives 50 - 70 = -20, and one that
// begins at -60 gives 10.
float WayBack(float least, float most, float areaLeast, float areaSize)
{
    if (areaLeast > least) return areaLeast - least;
    return std::min(areaSize / 2 - most, 0.0f);
}

} // namespace

Object& CUtility::Mono::PlaceNew(Object& copy)
{
    copy.SetLocalPosition(Vec3(0));
    copy.SetLocalRotation(Quat(1, 0, 0, 0));
    copy.SetLocalScale(1);
    copy.SetActive(true);
    return copy;
}

float CUtility::Math::Angle(Vec2 from, Vec2 to)
{
    return std::atan2(to.y - from.y, to.x - from.x) * 57.29578f;
}

// The sectors for the upper and lower left end at 135 degrees. Everything further left is `Left`.
Direction CUtility::Math::GetDirection(Vec2 from, Vec2 to)
{
    struct Sector
    {
        float begin, end;
        Direction direction;
    };
    static constexpr Sector sectors[] = {
        {-22.5f, 22.5f, Direction::Right},      {22.5f, 67.5f, Direction::UpRight},
        {67.5f, 112.5f, Direction::Up},         {112.5f, 135, Direction::UpLeft},
        {-67.5f, -22.5f, Direction::DownRight}, {-112.5f, -67.5f, Direction::Down},
        {-135, -112.5f, Direction::DownLeft},
    };
    float angle = Angle(from, to);
    for (const Sector& sector : sectors) {
        // The lower bound belongs to a sector, the upper one doesn't: 22.5 is UpRight and 135 is
        // Left, but -135 is DownLeft. Equal points have the angle 0, hence Right.
        if (angle >= sector.begin && angle < sector.end) return sector.direction;
    }
    return Direction::Left;
}

bool CUtility::UGUITools::UIInScreen(Ref<Rectangle> target, const Box& area, Ref<Rectangle> root, Vec2& offset)
{
    Box bounds = target->BoundsIn(*root);
    offset = {WayBack(bounds.Left(), bounds.Right(), area.x, area.width),
              WayBack(bounds.Bottom(), bounds.Top(), area.y, area.height)};
    // This compares the squared length, so an offset shorter than about 0.00001 counts as inside.
    return glm::dot(offset, offset) < 9.9999994e-11f;
}

} // namespace NerioGame
