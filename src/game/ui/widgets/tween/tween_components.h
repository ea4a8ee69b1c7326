#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace engine {

class SpriteRenderer;

} // namespace engine

namespace NerioGame {

// One motion for templates: from the start value to the end value each time the object becomes active, and stopped
// where it is when it no longer is.
class TweenComponent : public Component
{
    FIELDS(TweenComponent, Component, ease, loopType, loops, duration)
public:
    virtual void PlayTween() = 0; // applies the start value at once
    void StopTween();

    Ease ease = Ease::Linear;
    LoopKind loopType = LoopKind::Yoyo;
    int loops = -1; // -1 = endless
    float duration = 2;

protected:
    void Activated() override;
    void Deactivated() override;
    void Play(Tween tween);

private:
    std::vector<Tween> tweens;
};

// Of all images and sprites that were on and below the object when it was created.
class TweenAlpha : public TweenComponent
{
    FIELDS(TweenAlpha, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    float startValue = 0, endValue = 0;

protected:
    void Created() override;

private:
    std::vector<Ref<Image>> childImages;
    std::vector<Ref<SpriteRenderer>> childSprites;
};

class TweenAnchorPos : public TweenComponent
{
    FIELDS(TweenAnchorPos, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    Vec3 startValue{0}, endValue{0};
};

class TweenPosition : public TweenComponent
{
    FIELDS(TweenPosition, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    Vec3 startValue{0}, endValue{0};
};

class TweenRotation : public TweenComponent
{
    FIELDS(TweenRotation, TweenComponent, startValue, endValue, rotateMode)
public:
    TweenRotation() { loopType = LoopKind::Restart; }
    void PlayTween() override;

    Vec3 startValue{0}, endValue{0, 0, -360};
    RotateMode rotateMode = RotateMode::WorldAxes;
};

class TweenScale : public TweenComponent
{
    FIELDS(TweenScale, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    float startValue = 0, endValue = 0;
};

} // namespace NerioGame
