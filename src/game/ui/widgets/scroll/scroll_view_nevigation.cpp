/*
 * Works out the scroll position that brings an item to the viewport's top or centre, then glides
 * or jumps there. `Init` has to come first, since it fetches the scroll view and the two
 * rectangles that every measurement uses.
 */
#include "game/ui/widgets/scroll/scroll_view_nevigation.h"

#include <algorithm>

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(ScrollViewNevigation);

static Vec2 GetFocusPoint(const Box& box, bool isCenter)
{
    return {box.Centre().x, isCenter ? box.Centre().y : box.Top()};
}

void ScrollViewNevigation::Init()
{
    scrollView = Get<ScrollView>();
    viewportRect = scrollView->viewport ? scrollView->viewport : Rect();
    contentRect = scrollView->content;
}

Vec2 ScrollViewNevigation::TargetFor(const Rectangle& item, bool isCenter, float offestY) const
{
    Vec2 target = scrollView->Position(); // lays out what is new, before anything is measured
    Vec2 from = GetFocusPoint(item.BoundsIn(*viewportRect), isCenter);
    Vec2 to = GetFocusPoint(viewportRect->Local(), isCenter) + Vec2(0, offestY);
    Vec2 hidden = contentRect->Size() - viewportRect->Size();
    for (int axis : {0, 1}) {
        if (hidden[axis] == 0) continue; // all of it is in view
        // The position is a share of the hidden part, so a distance is divided by that part's
        // size. With 400 hidden, an item whose top is 100 below the viewport's takes y from 1 to
        // 0.75. The clamp keeps items near an end from scrolling past it.
        target[axis] = std::clamp(target[axis] - (to - from)[axis] / hidden[axis], 0.0f, 1.0f);
    }
    return target;
}

void ScrollViewNevigation::Nevigate(const Rectangle& item, bool isCenter, float offestY, float duration,
                                    Action<> completed)
{
    Vec2 target = TargetFor(item, isCenter, offestY);
    if (target.y == 0 && scrollView->Position().y <= 0.01f) duration = 0.1f; // it rests at its end already
    ScrollTo(*scrollView, target, duration).OnComplete(std::move(completed));
}

void ScrollViewNevigation::NevigateImmediate(const Rectangle& item, bool isCenter, float offestY)
{
    scrollView->SetPosition(TargetFor(item, isCenter, offestY));
}

} // namespace NerioGame
