#pragma once

#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Panels that come and go together, each from its own side. Every panel has one place where it rests, also when a slide
// was cut short. While they slide they can't be touched.
class SlidingPanels : public Tracked
{
public:
    void Add(Ref<Object> panel, Vec2 away); // the way from where it rests to where it is gone
    void Show(bool show);                   // at once
    Sequence Slide(bool show);

private:
    struct Panel
    {
        Ref<Object> object;
        Ref<CanvasGroup> group;
        Vec2 rest, away;
    };
    std::vector<Panel> panels;
};

} // namespace NerioGame
