#include "game/ui/widgets/layout/max_layout_element.h"

#include <algorithm>

#include "engine/ui/running.h"

namespace NerioGame {

REGISTER_TYPE(MaxLayoutElement);

float MaxLayoutElement::PreferredSize(int axis) const
{
    float greatest = Greatest(axis);
    if (greatest <= 0) return preferred[axis];
    float wanted = Rect()->Size()[axis];
    ForEachRunning<LayoutSource>(Owner(), [&](LayoutSource& source) {
        if (&source != this) wanted = std::max(wanted, source.PreferredSize(axis));
    });
    return wanted >= greatest ? greatest : preferred[axis];
}

// Makes the element smaller than its limits, so that it finds its size anew when it is next shown.
void MaxLayoutElement::Deactivated()
{
    Vec2 size = Rect()->SizeDelta();
    for (int axis : {0, 1}) {
        if (Greatest(axis) > 0) size[axis] = Greatest(axis) / 2;
    }
    Rect()->SetSizeDelta(size);
    LayoutElement::Deactivated();
}

} // namespace NerioGame
