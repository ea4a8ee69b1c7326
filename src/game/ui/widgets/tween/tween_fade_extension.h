#pragma once

#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct TweenFadeExtension
{
    // Without a duration the graphic has the alpha when this returns.
    static Tween DOFadeEase(Graphic& graphic, float alpha, float duration)
    {
        Tween fade = FadeTo(graphic, alpha, duration).Ease(Ease::InSine);
        if (duration <= 0) fade.Complete();
        return fade;
    }
};

} // namespace NerioGame
