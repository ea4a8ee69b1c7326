/*
 * Collects the graphics of an object and fades them side by side in one sequence, all inserted at
 * time 0.
 */
#include "game/story/widgets/fades.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

std::vector<Graphic*> Drawn(const Object& object)
{
    return object.GetAllBelow<Graphic>();
}

Sequence FadeIn(Tracked* owner, const std::vector<Graphic*>& drawn, float seconds, Ease ease)
{
    Sequence fades(owner);
    for (Graphic* graphic : drawn) {
        // Read before it is cleared, since it is the goal of the tween. During a running fade this
        // would be a half-faded value.
        float alpha = graphic->Tint().a;
        graphic->SetTint(graphic->Tint().WithAlpha(0));
        fades.Insert(0, FadeTo(*graphic, alpha, seconds).Ease(ease));
    }
    return fades;
}

Sequence FadeOut(Tracked* owner, const std::vector<Graphic*>& drawn, float seconds, Ease ease)
{
    Sequence fades(owner);
    for (Graphic* graphic : drawn) fades.Insert(0, FadeTo(*graphic, 0, seconds).Ease(ease));
    return fades;
}

} // namespace NerioGame
