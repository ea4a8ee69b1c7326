#include "game/ui/elements/spare/ui_touch_penetrate.h"

#include <algorithm>

namespace NerioGame {

REGISTER_TYPE(UITouchPenetrate);

// Each receiver counts as the one that was hit: if it passes the event on as well, that goes further down, never back.
void UITouchPenetrate::PassEvent(const PointerEvent& data, Send function)
{
    auto hits = EventSystem::InterfaceHitsAt(data.position);
    auto top = std::ranges::find(hits, data.hit.object, &PointerHit::object);
    auto next = top == hits.end() ? hits.begin() : std::next(top);
    for (; next != hits.end(); ++next) {
        if (!next->object) continue;
        PointerEvent passed = data;
        passed.hit = *next;
        function(*next->object, passed);
        if (PenetrateOneLayer) return;
    }
}

} // namespace NerioGame
