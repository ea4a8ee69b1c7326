/*
 * Moves interface values over time and places the content of scroll views. Both animations run
 * through one routine that sets a value once a frame. The snapping functions measure content and
 * child in the space of the scroll view, so that their places can be subtracted.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static Routine MoveSmoothly(float from, float to, float duration, Action<float> set)
{
    // A duration of zero or less skips the loop, so the target is set at once and nothing divides
    // by zero.
    for (float elapsed = 0; elapsed < duration;) {
        // Time is added before the value is set, so the first step already moves. The last one may
        // overshoot, hence the clamp.
        elapsed += static_cast<float>(Clock::Delta());
        set(Lerp(from, to, std::clamp(elapsed / duration, 0.0f, 1.0f)));
        co_await EndOfFrame();
    }
    set(to);
}

Routine UIExtension::FadeToAlpha(Ref<CanvasGroup> canvasGroup, float alpha, float duration)
{
    return MoveSmoothly(canvasGroup->Alpha(), alpha, duration, Bind(canvasGroup.Get(), &CanvasGroup::SetAlpha));
}

Routine UIExtension::SmoothValue(Ref<Slider> slider, float value, float duration)
{
    return MoveSmoothly(slider->Value(), value, duration, Bind(slider.Get(), &Slider::SetValue));
}

static Vec2 PlaceInView(const ScrollView& scroller, const Rectangle& element)
{
    Box box = element.BoundsIn(*scroller.Rect());
    // The pivot is a share of the size: a box at 10 that is 100 wide, with a pivot of 0.5, gives
    // 60.
    return box.Position() + element.Pivot() * box.Size();
}

Vec2 UIExtension::SnapToPosition(ScrollView& scroller, Object& child)
{
    Layout::Now();
    Vec2 content = PlaceInView(scroller, *scroller.content);
    Vec2 way = content - PlaceInView(scroller, *child.Rect());
    // An axis that doesn't scroll keeps the content's place. On the other, content at 50 and a
    // child at -300 give 350.
    return {scroller.horizontal ? way.x : content.x, scroller.vertical ? way.y : content.y};
}

void UIExtension::SnapTo(ScrollView& scroller, Object& child)
{
    scroller.content->SetPosition(SnapToPosition(scroller, child));
}

void UIExtension::SnapToFixedPosition(Ref<ScrollView> scroller, float fixValue, bool isVertical)
{
    if (!scroller || !scroller->content) return;
    Vec2 content = PlaceInView(*scroller, *scroller->content);
    scroller->content->SetPosition(isVertical ? Vec2(content.x, fixValue) : Vec2(fixValue, content.y));
}

} // namespace NerioGame
