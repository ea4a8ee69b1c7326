#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// A strip that slides in from the left, stays a moment, and leaves to the right. One at a time.
class TipsBanner : public Component
{
    FIELDS(TipsBanner, Component)
public:
    void Run();
    void Stop();

private:
    Tween tipsObjSequence;
};

// Light that grows over the whole screen once it has been let go
class EffectMask : public Component
{
    FIELDS(EffectMask, Component, EffectMaskImg)
public:
    void Show();
    void Play() { playEffect = true; }

private:
    void Update() override;

    Ref<Rectangle> EffectMaskImg;
    bool playEffect = false;
};

} // namespace MatchGame::UI
