#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "engine/tween/ease_curve.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Floats up in the wardrobe when something new adds charm. Times are seconds.
class WardrobeCharmResult : public Component
{
    FIELDS(WardrobeCharmResult, Component, text, rt, alphaGroup, showCurve, showInterval, hideInterval, stayInterval,
           initPos)
public:
    void ShowText(std::string_view content); // begins anew when it is still on its way

private:
    Ref<Text> text;
    Ref<Rectangle> rt;
    Ref<CanvasGroup> alphaGroup;
    EaseCurve showCurve;
    float showInterval = 0.6f, hideInterval = 0.6f, stayInterval = 0.6f;
    Ref<Rectangle> initPos;
    Tween running;
};

} // namespace NerioGame
