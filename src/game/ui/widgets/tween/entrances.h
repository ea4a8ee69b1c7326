#pragma once

#include "engine/core/fields.h"
#include "engine/tween/ease_curve.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Ready-made ways to come in, for templates.

// Unfolds and turns upright.
class CloseButton : public Component
{
    FIELDS(CloseButton, Component)
protected:
    void Activated() override;
};

// Fades in and swings out its height.
class VineBounce : public Component
{
    FIELDS(VineBounce, Component)
protected:
    void Activated() override;
};

// Fades in a little later than others of its kind.
class GrassApper : public Component
{
    FIELDS(GrassApper, Component)
protected:
    void Activated() override;

private:
    Tween fade;
};

// Springs up from a part of its height.
class GrassJump : public Component
{
    FIELDS(GrassJump, Component, delay, startScaleY, actionTime)
public:
    float delay = 0, startScaleY = 0.8f, actionTime = 1;

protected:
    void Activated() override;
};

// Grows and fades in when it is told to.
class ScaleAndFade : public Component
{
    FIELDS(ScaleAndFade, Component, delayTime, scaleTime, fadeTime, scaleCurve)
    ACTIONS(Show)
public:
    void Show(); // fades the canvas group on its object

    float delayTime = 0, scaleTime = 0, fadeTime = 0;
    EaseCurve scaleCurve;
};

} // namespace NerioGame
