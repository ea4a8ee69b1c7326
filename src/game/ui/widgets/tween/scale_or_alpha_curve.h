#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/graphic.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The object's size, or its graphic's alpha, follows a curve again and again.
class ScaleOrAlphaCurve : public Component
{
    FIELDS(ScaleOrAlphaCurve, Component, isAlpha, curve, animationDelay, curveOffset, curveMultiple, duration, interval)
public:
    bool isAlpha = false;
    EaseCurve curve; // a single key does nothing
    float animationDelay = 0;
    float curveOffset = 0, curveMultiple = 1; // offset + curve * multiple
    float duration = 1;
    float interval = 0.5f; // before each round

protected:
    void Activated() override;
    void Deactivated() override;

private:
    void StartAnim();
    void StopTween();
    void ApplyCurveValue(float time);

    Ref<Graphic> graphic;
};

} // namespace NerioGame
