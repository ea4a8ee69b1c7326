#pragma once

#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"

namespace NerioGame {

struct TweenFadeExtension
{
    // Without a duration the graphic has the alpha when this returns.
    static engine::Tween DOFadeEase(engine::Graphic& graphic, float alpha, float duration)
    {
        engine::Tween fade = engine::FadeTo(graphic, alpha, duration).Ease(engine::Ease::InSine);
        if (duration <= 0) fade.Complete();
        return fade;
    }
};

} // namespace NerioGame
