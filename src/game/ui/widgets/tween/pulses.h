#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Ready-made motions without end, for templates.

// Swells and shrinks; its child "Light" glows with it.
class BreathingButton : public Component
{
    FIELDS(BreathingButton, Component)
protected:
    void Started() override;
};

// "Press me": shrinks a little, again and again.
class ButtonScale : public Component
{
    FIELDS(ButtonScale, Component)
protected:
    void Activated() override;
    void Deactivated() override;
};

// A hint that pops up after a second and goes on pulsing.
class ScaleImage : public Component
{
    FIELDS(ScaleImage, Component)
protected:
    void Activated() override;

private:
    void BubbleTipAnim();
};

// Pulses from its first moment on.
class ShakeIcon : public Component
{
    FIELDS(ShakeIcon, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
