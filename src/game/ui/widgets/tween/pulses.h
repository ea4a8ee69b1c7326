#pragma once

#include "engine/core/fields.h"

namespace NerioGame {

// Ready-made motions without end, for templates.

// Swells and shrinks; its child "Light" glows with it.
class BreathingButton : public engine::Component
{
    FIELDS(BreathingButton, Component)
protected:
    void Started() override;
};

// "Press me": shrinks a little, again and again.
class ButtonScale : public engine::Component
{
    FIELDS(ButtonScale, Component)
protected:
    void Activated() override;
    void Deactivated() override;
};

// A hint that pops up after a second and goes on pulsing.
class ScaleImage : public engine::Component
{
    FIELDS(ScaleImage, Component)
protected:
    void Activated() override;

private:
    void BubbleTipAnim();
};

// Pulses from its first moment on.
class ShakeIcon : public engine::Component
{
    FIELDS(ShakeIcon, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
