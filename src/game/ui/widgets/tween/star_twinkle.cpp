/*
 * Sets the start scale and alpha, waits, then repeats a sequence of rest, growth and return until
 * the object is deactivated.
 */
#include "game/ui/widgets/tween/star_twinkle.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(StarTwinkle);

void StarTwinkle::Activated()
{
    Stop();
    if (starImage) starImage->SetAlpha(startAlpha);
    Target().SetLocalScale(startScale);
    CallLater(animationDelay, Bind(this, &StarTwinkle::StartAnim));
}

void StarTwinkle::Deactivated()
{
    Stop();
}

void StarTwinkle::Stop()
{
    CancelCalls();
    KillTweens(*this);
    KillTweens(Target());
    if (starImage) KillTweens(*starImage);
}

void StarTwinkle::StartAnim()
{
    Sequence twinkle(this);
    // Two yoyo loops go there and back, so each round ends where the next begins. By default one
    // takes 1 + 2 = 3 s.
    twinkle.Wait(interval).Append(ScaleTo(Target(), endScale, duration).Ease(ease).Loops(2, LoopKind::Yoyo));
    if (starImage) twinkle.Join(FadeTo(*starImage, endAlpha, duration).Ease(ease).Loops(2, LoopKind::Yoyo));
    twinkle.Loops(-1);
}

} // namespace NerioGame
