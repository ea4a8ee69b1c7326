/*
 * Moves a time along the curve's keys and writes the value found there to the scale or the alpha,
 * after a first delay and with a rest before each round.
 */
#include "game/ui/widgets/tween/scale_or_alpha_curve.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(ScaleOrAlphaCurve);

void ScaleOrAlphaCurve::Activated()
{
    StopTween();
    CallLater(animationDelay, Bind(this, &ScaleOrAlphaCurve::StartAnim));
}

void ScaleOrAlphaCurve::Deactivated()
{
    StopTween();
}

void ScaleOrAlphaCurve::StopTween()
{
    CancelCalls();
    KillTweens(*this);
    KillTweens(Owner());
    if (graphic) KillTweens(*graphic);
}

void ScaleOrAlphaCurve::StartAnim()
{
    if (curve.Keys().size() <= 1) return;
    if (isAlpha && !(graphic = Get<Graphic>())) return;
    auto fromStart = [] { return 0.0f; };
    // Runs from 0 to the last key's time within duration: a curve that ends at 2 is still done in
    // 1 s if duration is 1.
    Tween round = TweenFloat(this, fromStart, Bind(this, &ScaleOrAlphaCurve::ApplyCurveValue), curve.Keys().back().time,
                             duration);
    Sequence(this).Wait(interval).Append(round).Loops(-1);
}

void ScaleOrAlphaCurve::ApplyCurveValue(float time)
{
    // With offset 0.5 and multiple 2, a curve value of 0.5 gives 1.5.
    float value = curveOffset + curve.Evaluate(time) * curveMultiple;
    if (isAlpha)
        graphic->SetAlpha(value);
    else
        Owner().SetLocalScale(value);
}

} // namespace NerioGame
