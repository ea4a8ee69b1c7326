/*
 * Takes screen points through the camera onto a rectangle's plane and into its local units, where
 * the hit test is a plain box test.
 */
#include "engine/ui/screen_points.h"

#include "engine/core/rectangle.h"
#include "engine/render/camera.h"

namespace engine {

Vec2 WorldToScreen(Vec3 world, Ref<Camera> camera)
{
    return Vec2(camera ? camera->ToScreen(world) : world);
}

Vec3 ScreenToWorld(Vec2 screen, float z, Ref<Camera> camera)
{
    return camera ? camera->ToWorldOnPlane(screen, z) : Vec3(screen, z);
}

Vec2 ScreenToRectangle(Vec2 screen, const Rectangle& rectangle, Ref<Camera> camera)
{
    Object& object = rectangle.Owner();
    // The plane is that of the object's own world z, so the depth of the canvas counts.
    return Vec2(object.ToLocal(ScreenToWorld(screen, object.Position().z, camera)));
}

bool IsInside(const Rectangle& rectangle, Vec2 screen, Ref<Camera> camera, Edges margin)
{
    Vec3 scale = rectangle.Owner().WorldScale();
    // A rectangle scaled to nothing has no way back to local units and can't be hit.
    if (scale.x == 0 || scale.y == 0) return false;
    Box box = rectangle.Local();
    box = {box.x - margin.left, box.y - margin.bottom, box.width + margin.Horizontal(), box.height + margin.Vertical()};
    return box.Contains(ScreenToRectangle(screen, rectangle, camera));
}

} // namespace engine
