#pragma once

#include "engine/core/fields.h"
#include "engine/ui/scroll_view.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Brings an item of the scroll view on its object into view: its top to the top of the viewport, or its centre to the
// centre.
class ScrollViewNevigation : public Component
{
    FIELDS(ScrollViewNevigation, Component)
public:
    void Init(); // once, before the first way

    void Nevigate(const Rectangle& item, bool isCenter, float offestY, float duration, Action<> completed = {});
    void NevigateImmediate(const Rectangle& item, bool isCenter, float offestY);

private:
    Vec2 TargetFor(const Rectangle& item, bool isCenter, float offestY) const;

    Ref<ScrollView> scrollView;
    Ref<Rectangle> viewportRect, contentRect; // of it
};

} // namespace NerioGame
