#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

namespace engine {

class SpriteRenderer;

} // namespace engine

namespace NerioGame {

// One motion for templates: from the start value to the end value each time the object becomes active, and stopped
// where it is when it no longer is.
class TweenComponent : public engine::Component
{
    FIELDS(TweenComponent, Component, ease, loopType, loops, duration)
public:
    virtual void PlayTween() = 0; // applies the start value at once
    void StopTween();

    engine::Ease ease = engine::Ease::Linear;
    engine::LoopKind loopType = engine::LoopKind::Yoyo;
    int loops = -1; // -1 = endless
    float duration = 2;

protected:
    void Activated() override;
    void Deactivated() override;
    void Play(engine::Tween tween);

private:
    std::vector<engine::Tween> tweens;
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
    std::vector<engine::Ref<engine::Image>> childImages;
    std::vector<engine::Ref<engine::SpriteRenderer>> childSprites;
};

class TweenAnchorPos : public TweenComponent
{
    FIELDS(TweenAnchorPos, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    engine::Vec3 startValue{0}, endValue{0};
};

class TweenPosition : public TweenComponent
{
    FIELDS(TweenPosition, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    engine::Vec3 startValue{0}, endValue{0};
};

class TweenRotation : public TweenComponent
{
    FIELDS(TweenRotation, TweenComponent, startValue, endValue, rotateMode)
public:
    TweenRotation() { loopType = engine::LoopKind::Restart; }
    void PlayTween() override;

    engine::Vec3 startValue{0}, endValue{0, 0, -360};
    engine::RotateMode rotateMode = engine::RotateMode::WorldAxes;
};

class TweenScale : public TweenComponent
{
    FIELDS(TweenScale, TweenComponent, startValue, endValue)
public:
    void PlayTween() override;

    float startValue = 0, endValue = 0;
};

} // namespace NerioGame
