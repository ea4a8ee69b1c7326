/*
 * Registers the graphics below its element with `EasyInput` at the start and takes them out again
 * at the end.
 */
#include "game/ui/elements/spare/ui_ignore_raycase.h"

#include "engine/ui/graphic.h"
#include "game/framework/spare/easy_input.h"

namespace NerioGame {

REGISTER_TYPE(UIIgnoreRaycase);

void UIIgnoreRaycase::Started()
{
    for (Graphic* graphic : Owner().GetAllBelow<Graphic>(true)) {
        // Remembered, so that the same objects are taken out even if the children have changed by
        // then.
        graphics.push_back(graphic->Owner());
        EasyInput::Instance().AddIgnoreUI(graphic->Owner());
    }
}

void UIIgnoreRaycase::Destroyed()
{
    // The input may be gone before this element, and its list with it.
    if (!EasyInput::HasInstance()) return;
    for (auto& graphic : graphics) EasyInput::Instance().RemoveIgnoreUI(graphic);
}

} // namespace NerioGame
