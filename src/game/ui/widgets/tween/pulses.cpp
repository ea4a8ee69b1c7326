/*
 * Starts endless scale and fade tweens on objects of templates. ScaleImage and ShakeIcon share
 * PopAndPulse, the one after a second's wait at scale 0, the other at once.
 */
#include "game/ui/widgets/tween/pulses.h"

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(BreathingButton);
REGISTER_TYPE(ButtonScale);
REGISTER_TYPE(ScaleImage);
REGISTER_TYPE(ShakeIcon);

namespace {

void LoopPulse(Object& object)
{
    // From 1 down to 0.93 and back takes 1.2 s. It swings from the scale it finds, so PopAndPulse
    // brings that to 1 first.
    ScaleTo(object, 0.93f, 0.6f).Loops(-1, LoopKind::Yoyo);
}

void PopAndPulse(Object& object)
{
    ScaleTo(object, 1, 0.2f).OnComplete(Bind(&object, [&object] { LoopPulse(object); }));
}

} // namespace

void BreathingButton::Started()
{
    Sequence(&Owner())
        .Append(ScaleTo(Owner(), 1.15f, 0.5f).Ease(Ease::OutCubic))
        .Append(ScaleTo(Owner(), 1, 0.5f).Ease(Ease::OutCubic))
        .Loops(-1);
    auto light = Find("Light");
    auto glow = light ? light->Get<Image>() : nullptr;
    // The light is optional. Its rounds last 1 s like those of the scale, which keeps the two in
    // step.
    if (!glow) return;
    Sequence(glow.Get())
        .Append(FadeTo(*glow, 0, 0.5f).Ease(Ease::OutCubic))
        .Append(FadeTo(*glow, 0.1f, 0.5f).Ease(Ease::OutCubic))
        .Loops(-1);
}

void ButtonScale::Activated()
{
    // Without this reset a new yoyo would start from a half-shrunk scale and swing around the
    // wrong size.
    KillTweens(Owner());
    Owner().SetLocalScale(1);
    ScaleTo(Owner(), 0.9f, 0.5f).Ease(Ease::InBack).Loops(-1, LoopKind::Yoyo);
}

void ButtonScale::Deactivated()
{
    KillTweens(Owner());
    Owner().SetLocalScale(1);
}

void ScaleImage::Activated()
{
    // Drops a call still waiting from an earlier activation, which would pop the hint too soon.
    CancelCalls();
    KillTweens(Owner());
    Owner().SetLocalScale(0);
    CallLater(1, Bind(this, &ScaleImage::BubbleTipAnim));
}

void ScaleImage::BubbleTipAnim()
{
    PopAndPulse(Owner());
}

void ShakeIcon::Started()
{
    PopAndPulse(Owner());
}

} // namespace NerioGame
