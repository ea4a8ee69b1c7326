#pragma once

#include "engine/core/fields.h"
#include "engine/ui/scroll_view.h"

namespace NerioGame {

// Brings an item of the scroll view on its object into view: its top to the top of the viewport, or its centre to the
// centre.
class ScrollViewNevigation : public engine::Component
{
    FIELDS(ScrollViewNevigation, Component)
public:
    void Init(); // once, before the first way

    void Nevigate(const engine::Rectangle& item, bool isCenter, float offestY, float duration,
                  engine::Action<> completed = {});
    void NevigateImmediate(const engine::Rectangle& item, bool isCenter, float offestY);

private:
    engine::Vec2 TargetFor(const engine::Rectangle& item, bool isCenter, float offestY) const;

    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Rectangle> viewportRect, contentRect; // of it
};

} // namespace NerioGame
