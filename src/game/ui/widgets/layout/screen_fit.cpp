/*
 * Adapts canvases, bars and effects to the screen's shape and to a notch. Margins come from
 * `GetScreenMarginTop` in canvas units and are applied in `Started`; fitting by shape is repeated
 * through `Fit`. Scales start from a remembered or fixed base, so repeated calls do not add up.
 */
#include "game/ui/widgets/layout/screen_fit.h"

#include <algorithm>

#include "engine/core/log.h"

namespace NerioGame {

REGISTER_TYPE(CanvasScalerAdjust);
REGISTER_TYPE(AdjustTopMargin);
REGISTER_TYPE(TopbarScale);
REGISTER_TYPE(WideZoom);
REGISTER_TYPE(WipesAdapter);

namespace {

// Moves the upper right corner to `offset` from its anchor. The lower left corner stays.
void SetUpperRight(Rectangle& rectangle, Vec2 offset)
{
    Vec2 lowerLeft = rectangle.Position() - rectangle.SizeDelta() * rectangle.Pivot();
    rectangle.SetSizeDelta(offset - lowerLeft);
    rectangle.SetPosition(lowerLeft + rectangle.SizeDelta() * rectangle.Pivot());
}

} // namespace

float ScreenMarginUtil::GetScreenMarginTop(float canvasHeight)
{
    Box safe = Screen::SafeArea();
    Vec2 screen = Screen::Size();
    Log::Debug("======== GetScreenMarginTop {0} {1} {2} {3} {4} {5}", safe.x, safe.y, safe.width, safe.height, screen.x,
               screen.y);
    // With a screen 2400 high, a safe top at 2280 and a canvas of 2160 this gives 120 / 2400 *
    // 2160 = 108.
    return (screen.y - safe.Top()) / screen.y * canvasHeight;
}

void CanvasScalerAdjust::Started()
{
    if (!canvasScaler) canvasScaler = Get<CanvasScaler>();
    if (!canvasScaler) return;
    float margin = ScreenMarginUtil::GetScreenMarginTop(canvasScaler->Reference().y);
    if (enableScreenMarginTop) canvasScaler->SetReference(Vec2(defaultWidth, defaultHeight) + Vec2(0, margin));
    if (root) SetUpperRight(*root, {0, -margin});
    ScreenFitter::Started();
}

void CanvasScalerAdjust::Fit()
{
    Box safe = Screen::SafeArea();
    Vec2 design(defaultWidth, defaultHeight);
    canvasScaler->SetMatch(safe.width / safe.height > design.x / design.y ? 1 : 0);
}

void AdjustTopMargin::Started()
{
    auto scaler = GetAbove<CanvasScaler>();
    auto rectangle = Rect();
    if (!scaler || !rectangle) return;
    float margin = ScreenMarginUtil::GetScreenMarginTop(scaler->Reference().y);
    if (!includeMarginTop) return SetUpperRight(*rectangle, {0, -margin});
    // Growing by `margin` pushes the bottom down by its pivot share; this shift makes up for it,
    // so only the top rises.
    rectangle->SetPosition(rectangle->Position() + Vec2(0, margin * rectangle->Pivot().y));
    rectangle->SetSizeDelta(rectangle->SizeDelta() + Vec2(0, margin));
}

void TopbarScale::Fit()
{
    Log::Debug("{0} : {1}", Screen::Width(), Screen::Height());
    // A 3 : 4 screen gives 4 / 3 * 0.5 = 0.67, so a scale of 1.5; taller than 1 : 2 nothing
    // changes.
    Owner().SetLocalScale(designScale / std::min(Screen::Size().y / Screen::Size().x * 0.5f, 1.0f));
}

// The rectangle stays stretched, so that `SizeChanged` is called for every change of its parent's size.
void WideZoom::Fit()
{
    Vec2 room = Owner().Parent()->Rect()->Size();
    float zoom = std::clamp(room.x / usualWidth, 1.0f, most);
    Owner().SetLocalScale(zoom);
    Rect()->SetAnchors(Vec2(0), Vec2(1));
    Rect()->SetPosition(Vec2(0));
    // Smaller by the zoom, so that the scaled result fills the parent again: 450 / 1.2 = 375.
    Rect()->SetSizeDelta(room / zoom - room);
}

void WipesAdapter::Activated()
{
    StartRoutine(Adapt());
}

Routine WipesAdapter::Adapt()
{
    co_await EndOfFrame();
    if (!Get<ParticleSystem>()) co_return;
    auto canvas = GetAbove<Canvas>();
    // Taken once; a second activation would otherwise scale the already scaled effect.
    if (designScale == Vec3(0)) designScale = Owner().LocalScale();
    Owner().SetLocalScale(designScale * (812 * canvas->ScaleFactor() / canvas->PixelRect().height));
}

} // namespace NerioGame
