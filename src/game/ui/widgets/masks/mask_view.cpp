/*
 * Paints a hole around an element into a new texture of the screen's size. The showing calls
 * switch the object on and turn a target into a centre and a size in pixels; `BuildHole` then
 * writes the alpha around it, on top of the tint's own opacity. This is worked out once per call,
 * so the hole does not follow a target that moves later.
 */
#include "game/ui/widgets/masks/mask_view.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/render/camera.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"

namespace NerioGame {

REGISTER_TYPE(MaskView);

namespace {

constexpr float opacity = 0.7f;
constexpr float roundCorners = 0.2f;   // of the hole's height
constexpr float softEdge = 1 / 60.0f;  // of the screen's height: so far the light reaches out of the hole
constexpr float leastDark = 1 / 15.0f; // that the texture can hold
constexpr Vec2 design(1280, 1920);

Vec2 OnScreen(Vec3 world)
{
    return WorldToScreen(world, Object::FindInScenes("Main Camera")->Get<Camera>());
}

Vec2 OnScreen(const Object& element)
{
    auto canvas = element.GetAbove<Canvas>();
    return canvas ? WorldToScreen(element.Position(), canvas->GetCamera()) : OnScreen(element.Position());
}

Vec2 PixelsOf(const Object& element, Vec2 designSize)
{
    // 640 of 1280 on a screen 1080 wide are 540 pixels.
    return element.Rect()->SizeDelta() / designSize * Screen::Size();
}

} // namespace

void MaskView::ShowArea(Object& target, float dx, float dw, float dh)
{
    ShowAreaIn(design, target, dx, {dw, dh});
}

void MaskView::ShowArea720(Object& target, float dx, float dw, float dh)
{
    ShowAreaIn({720, 1440}, target, dx, {dw, dh});
}

void MaskView::ShowAreaIn(Vec2 designSize, Object& target, float dx, Vec2 growth)
{
    Owner().SetActive(true);
    BuildHole(OnScreen(target) - Vec2(dx, 0), PixelsOf(target, designSize) + growth, roundCorners);
}

void MaskView::ShowAreaForPlay(Object& target)
{
    Owner().SetActive(true);
    Vec2 size = PixelsOf(target, design);
    // Keeps the left edge and cuts a third off the right: for 300 x 100 the hole is 200 x 150, its
    // centre 50 further left.
    BuildHole(OnScreen(target) - Vec2(size.x / 6, 0), {size.x - size.x / 3, size.y * 1.5f}, roundCorners);
}

void MaskView::Show()
{
    Owner().SetActive(true);
    if (placeHolder1) BuildHole(OnScreen(*placeHolder1), PixelsOf(*placeHolder1, design) * Vec2(1.2f, 1), 0);
}

void MaskView::ShowBlock(Vec3 world)
{
    Owner().SetActive(true);
    BuildHole(OnScreen(world), Vec2(Screen::Size().x / 9), 0);
}

void MaskView::BuildHole(Vec2 centre, Vec2 size, float cornerRatio)
{
    int width = Screen::Width(), height = Screen::Height();
    auto texture = std::make_shared<Texture>(width, height, Texture::Options{.format = Texture::Format::Rgba16});
    bgImg->SetTint(Color::black.WithAlpha(opacity));

    glm::ivec2 middle(centre), half = glm::ivec2(size) / 2;
    int radius = std::abs(static_cast<int>(static_cast<float>(static_cast<int>(size.y)) * cornerRatio));
    glm::ivec2 inner = half - radius;                // from the middle to the centres of the corners' circles
    int corner = std::min({radius, half.x, half.y}); // of the light around it, where the hole is narrow
    float soft = std::ceil(static_cast<float>(height) * softEdge);
    // A negative size gives a reach of -1, so neither loop runs and no hole is cut.
    glm::ivec2 reach = size.x < 0 || size.y < 0 ? glm::ivec2(-1) : half + static_cast<int>(soft);
    for (int y = -reach.y; y <= reach.y; ++y) {
        for (int x = -reach.x; x <= reach.x; ++x) {
            // Folded into one quarter, since the hole is symmetric about its middle.
            glm::ivec2 place = glm::abs(glm::ivec2(x, y)), fromCorner = place - glm::abs(inner);
            // Open is the cross between the corners, plus what lies within a corner's circle.
            bool isOpen = place.x <= half.x && place.y <= half.y &&
                          (place.x <= inner.x || place.y <= inner.y ||
                           fromCorner.x * fromCorner.x + fromCorner.y * fromCorner.y < radius * radius);
            // Distance to the rounded edge: 10 to the right of a straight side it is (10 + corner)
            // - corner = 10.
            float outside = glm::length(Vec2(glm::max(place - half + corner, 0))) - static_cast<float>(corner);
            // At 1920 high `soft` is 32, so 10 pixels out is 11 / 33 = 0.33 dark. The lower limit
            // keeps the first pixels outside from being as clear as the hole.
            float dark = isOpen ? 0 : std::clamp((outside + 1) / (soft + 1), leastDark, 1.0f);
            texture->SetPixel(middle.x + x, height - 1 - (middle.y + y), ToBytes(Color::black.WithAlpha(dark)));
        }
    }
    texture->Apply();
    bgImg->SetTexture(texture);
}

void MaskView::Close(bool closeSlow)
{
    if (closeSlow)
        StartRoutine(FadeOutRoutine());
    else
        Owner().SetActive(false);
}

Routine MaskView::FadeOutRoutine()
{
    constexpr double duration = 0.3;
    auto image = Get<RawImage>();
    for (double elapsed = 0; elapsed < duration - dueEarly;) {
        elapsed += Clock::Delta();
        co_await NextFrame();
        // The last frame can overshoot; without the limit the alpha would turn negative.
        image->SetTint(Color::black.WithAlpha(static_cast<float>(1 - std::min(elapsed / duration, 1.0))));
    }
    Owner().SetActive(false);
}

} // namespace NerioGame
