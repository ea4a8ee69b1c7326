/*
 * Helps layouts along in two ways: one component lays out the size fitters below it at the end of
 * the frame, followed by a general pass, and the other takes a width from its caller.
 */
#include "game/ui/widgets/layout/layout_helpers.h"

#include "engine/ui/layout_fitters.h"

namespace NerioGame {

REGISTER_TYPE(RebuildLayoutOnEnable);
REGISTER_TYPE(ScreenWidthUI);

void RebuildLayoutOnEnable::Activated()
{
    StartRoutine(Rebuild());
}

Routine RebuildLayoutOnEnable::Rebuild()
{
    co_await EndOfFrame();
    for (SizeFitter* fitter : Owner().GetAllBelow<SizeFitter>()) Layout::Now(*fitter->Rect());
    Layout::Now();
}

void ScreenWidthUI::UpdateWidth(float width)
{
    auto element = Get<LayoutElement>();
    element->preferred.x = width;
    element->Changed();
    // The height is passed back as it was.
    Rect()->SetSizeDelta({width, Rect()->SizeDelta().y});
}

} // namespace NerioGame
