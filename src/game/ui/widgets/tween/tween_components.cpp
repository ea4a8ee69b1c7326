/*
 * Runs one kind of tween per component, under a base that restarts it at each activation and stops
 * it at deactivation. Each PlayTween writes the start value, then hands its tween to Play, which
 * adds the shared loops and ease and keeps it for StopTween.
 */
#include "game/ui/widgets/tween/tween_components.h"

#include "engine/render/sprite_renderer.h"

namespace NerioGame {

REGISTER_TYPE(TweenAlpha);
REGISTER_TYPE(TweenAnchorPos);
REGISTER_TYPE(TweenPosition);
REGISTER_TYPE(TweenRotation);
REGISTER_TYPE(TweenScale);

void TweenComponent::Activated()
{
    // PlayTween stops nothing itself; without this, older tweens would go on beside the new ones.
    StopTween();
    PlayTween();
}

void TweenComponent::Deactivated()
{
    StopTween();
}

void TweenComponent::Play(Tween tween)
{
    tweens.push_back(tween.Loops(loops, loopType).Ease(ease));
}

void TweenComponent::StopTween()
{
    // The list is emptied before the first Kill, so nothing that a Kill sets off can change it
    // during the loop.
    for (Tween& tween : std::exchange(tweens, {})) tween.Kill();
}

void TweenAlpha::Created()
{
    // Collected once: children added later don't fade, and those destroyed later are skipped in
    // PlayTween.
    for (Image* image : Owner().GetAllBelow<Image>()) childImages.push_back(image);
    for (SpriteRenderer* sprite : Owner().GetAllBelow<SpriteRenderer>()) childSprites.push_back(sprite);
}

void TweenAlpha::PlayTween()
{
    // Takes images and sprites alike; each gets a tween of its own with the same values and
    // duration.
    auto fade = [this](auto& drawn) {
        if (!drawn) return; // destroyed since
        drawn->SetAlpha(startValue);
        Play(FadeTo(*drawn, endValue, duration));
    };
    for (auto& image : childImages) fade(image);
    for (auto& sprite : childSprites) fade(sprite);
}

void TweenAnchorPos::PlayTween()
{
    Rect()->SetPosition(startValue);
    Play(AnchorPositionTo(Owner(), endValue, duration));
}

void TweenPosition::PlayTween()
{
    Owner().SetLocalPosition(startValue);
    Play(LocalMoveTo(Owner(), endValue, duration));
}

void TweenRotation::PlayTween()
{
    Owner().SetLocalAngles(startValue);
    Play(LocalRotateTo(Owner(), endValue, duration, rotateMode));
}

void TweenScale::PlayTween()
{
    Owner().SetLocalScale(startValue);
    Play(ScaleTo(Owner(), endValue, duration));
}

} // namespace NerioGame
