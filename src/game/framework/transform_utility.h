#pragma once

#include <array>
#include <optional>

#include "engine/core/rectangle.h"
#include "engine/render/camera.h"

namespace NerioGame {

// Between the world, the screen's pixels and the plane of a rectangle. Without a camera the pixels are the world.
struct TransformUtility
{
    // For the forms without a camera: whoever uses them says first which ones are meant.
    static void SetCameras(engine::Ref<engine::Camera> ScenceCamera, engine::Ref<engine::Camera> UGUICamera);

    static engine::Vec2 WorldToScreenPoint(engine::Vec3 world);
    static engine::Vec2 WorldToScreenPoint(engine::Ref<engine::Camera> camera, engine::Vec3 world);

    // Nothing when the plane isn't met: it lies behind, or is seen from its edge.
    static std::optional<engine::Vec3> ScreenPointToWorldPointInRectangle(const engine::Rectangle& rectangle,
                                                                          engine::Vec2 screen);
    static std::optional<engine::Vec3> ScreenPointToWorldPointInRectangle(const engine::Rectangle& rectangle,
                                                                          engine::Vec2 screen,
                                                                          engine::Ref<engine::Camera> camera);
    static std::optional<engine::Vec2> ScreenPointToLocalPointInRectangle(const engine::Rectangle& rectangle,
                                                                          engine::Vec2 screen);
    static std::optional<engine::Vec2> ScreenPointToLocalPointInRectangle(const engine::Rectangle& rectangle,
                                                                          engine::Vec2 screen,
                                                                          engine::Ref<engine::Camera> camera);
};

struct ScreenUtil
{
    // Bottom left, top left, top right, bottom right; in pixels when its canvas is drawn through a camera and
    // `isScreenSpaceCamera` asks for it.
    static std::array<engine::Vec3, 4> GetCorners(const engine::Rectangle& rectangle, bool isScreenSpaceCamera);
};

} // namespace NerioGame
