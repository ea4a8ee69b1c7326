/*
 * Collects the UIGray and Outline8 components below it once, at creation, and greys or restores
 * them together with the texts, which are looked up anew at each greying.
 */
#include "game/ui/elements/ui_gray_group.h"

#include <utility>

#include "engine/ui/text.h"
#include "game/ui/elements/ui_gray.h"
#include "game/ui/widgets/effects/outlines.h"

namespace NerioGame {

REGISTER_TYPE(UIGrayGroup);

static constexpr Color greyOutline{90 / 255.0f, 90 / 255.0f, 90 / 255.0f, 1};

void UIGrayGroup::Created()
{
    for (UIGray* gray : Owner().GetAllBelow<UIGray>(true)) grays.emplace_back(gray);
    // Each colour is saved here, before any greying, so that SetGray(false) can return to it.
    for (Outline8* outline : Owner().GetAllBelow<Outline8>(true)) outlines.push_back({outline, outline->EffectColor()});
}

void UIGrayGroup::SetGray(bool gray)
{
    isGray = gray;
    for (auto& each : grays) {
        if (each) each->SetIsGray(gray);
    }
    GreyTexts(gray);
    for (auto& [outline, color] : outlines) {
        if (outline) outline->SetEffectColor(gray ? greyOutline : color);
    }
}

void UIGrayGroup::GreyTexts(bool gray)
{
    // Restoring comes first even when greying, or a second SetGray(true) would save the grey as a
    // text's own colour.
    for (auto& [text, outline] : std::exchange(greyTexts, {})) {
        if (text) text->SetOutlineColor(outline);
    }
    if (!gray) return;
    for (Text* text : Owner().GetAllBelow<Text>(true)) {
        greyTexts.push_back({text, text->OutlineColor()});
        text->SetOutlineColor(greyOutline);
    }
}

} // namespace NerioGame
