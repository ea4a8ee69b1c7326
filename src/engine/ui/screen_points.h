#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Camera;
class Rectangle;

// These convert between the world, the screen's pixels and a rectangle's units. Without a camera, world units are
// pixels, as on a canvas that has none.
Vec2 WorldToScreen(Vec3 world, Ref<Camera> camera);
Vec3 ScreenToWorld(Vec2 screen, float z, Ref<Camera> camera); // on the plane of that world z
Vec2 ScreenToRectangle(Vec2 screen, const Rectangle& rectangle, Ref<Camera> camera);
bool IsInside(const Rectangle& rectangle, Vec2 screen, Ref<Camera> camera, Edges margin = {}); // grown by the margin

} // namespace engine
