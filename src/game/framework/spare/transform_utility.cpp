/*
 * Converts points between world, screen and a rectangle's plane. The forms without a camera take
 * one from `cameras`, which SetCameras fills, and hand on to the forms with one. A local point is
 * found by way of the world point: a ray through the pixel is cut with the plane, and the hit is
 * turned into the rectangle's own space.
 */
#include "game/framework/spare/transform_utility.h"

#include <cmath>

#include "engine/core/per_run.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"

namespace NerioGame {

namespace {

struct Cameras
{
    Ref<Camera> scene, interface;
};
PerRun<Cameras> cameras;

} // namespace

void TransformUtility::SetCameras(Ref<Camera> ScenceCamera, Ref<Camera> UGUICamera)
{
    *cameras = {ScenceCamera, UGUICamera};
}

Vec2 TransformUtility::WorldToScreenPoint(Vec3 world)
{
    return WorldToScreenPoint(cameras->scene, world);
}

Vec2 TransformUtility::WorldToScreenPoint(Ref<Camera> camera, Vec3 world)
{
    return WorldToScreen(world, camera);
}

std::optional<Vec3> TransformUtility::ScreenPointToWorldPointInRectangle(const Rectangle& rectangle, Vec2 screen)
{
    return ScreenPointToWorldPointInRectangle(rectangle, screen, cameras->interface);
}

std::optional<Vec3> TransformUtility::ScreenPointToWorldPointInRectangle(const Rectangle& rectangle, Vec2 screen,
                                                                         Ref<Camera> camera)
{
    Vec3 from = camera ? camera->ToWorld({screen, 0}) : Vec3(screen, 0);
    // The step isn't brought to length 1, so `distance` below counts such steps. Without a camera,
    // pixel (10, 20) and an unrotated rectangle at z = 5 give distance 5 and the point (10, 20,
    // 5).
    Vec3 along = camera ? camera->ToWorld({screen, 1}) - from : Vec3(0, 0, 1);
    Vec3 normal = rectangle.Owner().Rotation() * Vec3(0, 0, 1);
    float approach = glm::dot(along, normal);
    // A ray along the plane would divide by almost 0.
    if (std::abs(approach) < 1e-6f) return std::nullopt;
    float distance = glm::dot(rectangle.Owner().Position() - from, normal) / approach;
    // Only a camera has a behind; without one, a plane at negative z is met as well.
    if (camera && distance < 0) return std::nullopt;
    return from + along * distance;
}

std::optional<Vec2> TransformUtility::ScreenPointToLocalPointInRectangle(const Rectangle& rectangle, Vec2 screen)
{
    return ScreenPointToLocalPointInRectangle(rectangle, screen, cameras->interface);
}

std::optional<Vec2> TransformUtility::ScreenPointToLocalPointInRectangle(const Rectangle& rectangle, Vec2 screen,
                                                                         Ref<Camera> camera)
{
    auto world = ScreenPointToWorldPointInRectangle(rectangle, screen, camera);
    if (!world) return std::nullopt;
    return Vec2(rectangle.Owner().ToLocal(*world));
}

std::array<Vec3, 4> ScreenUtil::GetCorners(const Rectangle& rectangle, bool isScreenSpaceCamera)
{
    auto corners = rectangle.WorldCorners();
    auto canvas = rectangle.Owner().GetAbove<Canvas>();
    auto camera = canvas ? canvas->GetCamera() : nullptr;
    // With no canvas above, no camera, or the flag off, the corners stay in world space.
    if (isScreenSpaceCamera && camera) {
        for (Vec3& corner : corners) corner = camera->ToScreen(corner);
    }
    return corners;
}

} // namespace NerioGame
