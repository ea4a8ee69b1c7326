/*
 * Plays short entrance tweens, four of them at each activation and ScaleAndFade when Show is
 * called. Each sets its start or rest state at once and then eases, so nothing shows at full size
 * or alpha during a delay.
 */
#include "game/ui/widgets/tween/entrances.h"

#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(CloseButton);
REGISTER_TYPE(VineBounce);
REGISTER_TYPE(GrassApper);
REGISTER_TYPE(GrassJump);
REGISTER_TYPE(ScaleAndFade);

void CloseButton::Activated()
{
    KillTweens(Owner());
    Owner().SetLocalScale(1);
    Owner().SetLocalAngles(Vec3(0));
    // From() makes the given values the start, and the scale and angles set above the end. Killing
    // old tweens first keeps them from overwriting those.
    ScaleTo(Owner(), {0, 0, 1}, 0.5f).From().Ease(Ease::InOutCubic).Delay(0.02f);
    LocalRotateTo(Owner(), {0, 0, 180}, 0.5f).From().Ease(Ease::OutQuart).Delay(0.12f);
}

void VineBounce::Activated()
{
    KillTweens(Owner());
    Owner().SetLocalScale({1, 1.1f, 1});
    ScaleTo(Owner(), 1, 1.2f).Ease(Ease::OutElastic).Delay(0.2f);

    auto vineImage = Get<Image>();
    KillTweens(*vineImage);
    vineImage->SetTint(Color::white.WithAlpha(0));
    FadeTo(*vineImage, 1, 0.5f);
}

void GrassApper::Activated()
{
    auto picture = Get<Tinted>();
    // Stops just its own fade; other tweens of the picture go on.
    fade.Kill();
    picture->SetTint(Color::white.WithAlpha(0));
    fade = FadeTo(*picture, 1, 0.2f).Ease(Ease::Linear).Delay(Random::Between(0.0f, 0.5f));
}

void GrassJump::Activated()
{
    KillTweens(Owner());
    Owner().SetLocalScale({1, startScaleY, 1});
    ScaleYTo(Owner(), 1, actionTime).Ease(Ease::OutElastic).Delay(delay);
}

void ScaleAndFade::Show()
{
    auto group = Get<CanvasGroup>();
    Owner().SetLocalScale(0.01f);
    group->SetAlpha(0);
    // After the wait both run together, and the longer of scaleTime and fadeTime sets the end.
    Sequence(this)
        .Wait(delayTime)
        .Append(ScaleTo(Owner(), 1, scaleTime).Ease(scaleCurve))
        .Join(FadeTo(*group, 1, fadeTime).Ease(Ease::Linear));
}

} // namespace NerioGame
