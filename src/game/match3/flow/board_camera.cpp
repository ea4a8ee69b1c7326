/*
 * Fits the camera's view to the screen and the board, and shakes the camera. The view takes the
 * larger of two sizes: one chosen by screen shape and board size, and one that fits the outer
 * columns and the frame into the width.
 */
#include "game/match3/flow/board_camera.h"

#include <cmath>

#include "engine/render/screen.h"
#include "engine/tween/tweens.h"
#include "game/ui/ui_adapter.h"

namespace MatchGame::Scenes {

static constexpr float MainCameraSize = 11; // half of what it shows of the world's height
static constexpr float frameReach = 0.8f;   // from the middle of the outer cells past the frame

void BoardCamera::AdapterUI()
{
    float heightToWidth = Screen::Size().y / Screen::Size().x;
    // With 9 columns the outer centres lie 4 steps from the middle. Multiplied by heightToWidth,
    // this half width becomes a half height.
    float outermost = board.ColumnStep() * static_cast<float>(board.Width() - 1) / 2 + frameReach;
    board.mainCamera->viewSize = std::max(SizeFor(heightToWidth), outermost * heightToWidth);
}

float BoardCamera::SizeFor(float heightToWidth) const
{
    auto width = static_cast<float>(board.Width()), height = static_cast<float>(board.Height());
    if (heightToWidth >= 2) {
        // The test keeps pow from a negative base, which with this exponent would give NaN.
        float more = width > 8 ? std::pow((width - 8) / 10, 1.2f) : 0;
        return MainCameraSize * heightToWidth * 0.5f * (more + 1);
    }
    if (height < 10) return 10.6f;
    auto adapter = height > 10 ? board.UIAdapter() : nullptr;
    float scale = adapter ? adapter->ScaleWithHeight() : 1;
    // Ten rows give 11; twelve give 11 * 1.04 = 11.44, times the scale.
    return MainCameraSize * scale * ((height / 10 - 1) * (height / 10 - 1) + 1);
}

void BoardCamera::BuzzRootObject(float seconds)
{
    Object& camera = board.mainCamera->Owner();
    KillTweens(camera);
    ShakePosition(camera, seconds, {.strength = {0.1f, 0.1f, 0}, .vibrato = 20, .randomness = 30})
        .OnComplete(Bind(&camera, [&camera] {
            camera.SetPosition({0, 0, camera.Position().z});
        }));
}

} // namespace MatchGame::Scenes
