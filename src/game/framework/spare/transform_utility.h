#pragma once

#include <array>
#include <optional>

#include "engine/core/rectangle.h"
#include "engine/render/camera.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Between the world, the screen's pixels and the plane of a rectangle. Without a camera the pixels are the world.
struct TransformUtility
{
    // For the forms without a camera: whoever uses them says first which ones are meant.
    static void SetCameras(Ref<Camera> ScenceCamera, Ref<Camera> UGUICamera);

    static Vec2 WorldToScreenPoint(Vec3 world);
    static Vec2 WorldToScreenPoint(Ref<Camera> camera, Vec3 world);

    // Nothing when the plane isn't met: it lies behind, or is seen from its edge.
    static std::optional<Vec3> ScreenPointToWorldPointInRectangle(const Rectangle& rectangle, Vec2 screen);
    static std::optional<Vec3> ScreenPointToWorldPointInRectangle(const Rectangle& rectangle, Vec2 screen,
                                                                  Ref<Camera> camera);
    static std::optional<Vec2> ScreenPointToLocalPointInRectangle(const Rectangle& rectangle, Vec2 screen);
    static std::optional<Vec2> ScreenPointToLocalPointInRectangle(const Rectangle& rectangle, Vec2 screen,
                                                                  Ref<Camera> camera);
};

struct ScreenUtil
{
    // Bottom left, top left, top right, bottom right; in pixels when its canvas is drawn through a camera and
    // `isScreenSpaceCamera` asks for it.
    static std::array<Vec3, 4> GetCorners(const Rectangle& rectangle, bool isScreenSpaceCamera);
};

} // namespace NerioGame
