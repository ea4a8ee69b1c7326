#pragma once

#include "engine/core/component.h"
#include "engine/core/effect.h"
#include "engine/core/fields.h"
#include "engine/render/line_renderer.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/effects/change_outline.h"

namespace NerioGame {

// One bolt of lightning: it grows to its end, lights what it struck, brightens and thins out.
class Flash : public Component, public EffectPart
{
    FIELDS(Flash, Component, autoStart, tileOutline, startPos, endPos, lineRenderer, pointNumber, widthMultiplier,
           normalPhaseCount, endPhaseCount, offset, delay)
public:
    void Show();
    bool IsPlaying() const override { return lightning.IsRunning(); }

    bool autoStart = false;
    Ref<ChangeOutline> tileOutline;           // what it strikes, if that can glow
    Vec3 startPos{1, 0, 0}, endPos{-1, 0, 0}; // from its object, world units
    Ref<LineRenderer> lineRenderer;           // its alpha has a key at both ends
    int pointNumber = 5;                      // between start and end
    float widthMultiplier = 1;
    int normalPhaseCount = 15, endPhaseCount = 3; // steps
    float offset = 0.1f;                          // how far the points stray up and down
    float delay = 0.1f;                           // s

protected:
    void Started() override;
    void Deactivated() override;

private:
    Routine LightningRoutine();
    void SetAlpha(float alpha);
    void SetEndAlpha(float alpha);

    RoutineHandle lightning;
};

} // namespace NerioGame
