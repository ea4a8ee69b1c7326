#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Grows and shrinks again, with a rest before each time: a star that also lights up, or else the object itself.
class StarTwinkle : public Component
{
    FIELDS(StarTwinkle, Component, animationDelay, starImage, startAlpha, endAlpha, startScale, endScale, duration,
           interval, ease)
public:
    float animationDelay = 0;
    Ref<Image> starImage;
    float startAlpha = 0.5f, endAlpha = 1;
    float startScale = 0.5f, endScale = 1;
    float duration = 1; // there, and as long back
    float interval = 1;
    Ease ease = Ease::InOutSine;

protected:
    void Activated() override;
    void Deactivated() override;

private:
    Object& Target() const { return starImage ? starImage->Owner() : Owner(); }
    void StartAnim();
    void Stop();
};

} // namespace NerioGame
