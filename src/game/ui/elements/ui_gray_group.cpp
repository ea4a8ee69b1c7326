#include "game/ui/elements/ui_gray_group.h"

#include "game/ui/elements/ui_gray.h"
#include "game/ui/widgets/effects/outlines.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(UIGrayGroup);

static constexpr float greyLevel = 90 / 255.0f;

void UIGrayGroup::Created()
{
    for (UIGray* gray : Owner().GetAllBelow<UIGray>(true)) grays.emplace_back(gray);
    for (Outline8* outline : Owner().GetAllBelow<Outline8>(true)) texts.push_back({outline, outline->EffectColor()});
}

void UIGrayGroup::SetGray(bool gray)
{
    isGray = gray;
    for (auto& each : grays) {
        if (each) each->SetIsGray(gray);
    }
    for (auto& [outline, color] : texts) {
        if (outline) outline->SetEffectColor(gray ? Color{greyLevel, greyLevel, greyLevel, 1} : color);
    }
}

} // namespace NerioGame
