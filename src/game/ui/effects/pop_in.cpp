/*
 * Gives each thing a tween from nothing to full size, a little later than the one before.
 */
#include "game/ui/effects/pop_in.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

void PopInOneByOne(const std::vector<Ref<Object>>& things, float delay)
{
    constexpr float popTime = 0.28f, between = 0.06f;
    for (auto& thing : things) {
        KillTweens(*thing);
        // Hidden now, as its tween still waits out the delay.
        thing->SetLocalScale(0.0f);
        ScaleTo(*thing, 1, popTime).Ease(Ease::OutBack).Delay(delay);
        // From a delay of 0.5 they start at 0.5, 0.56 and 0.62, so neighbours overlap.
        delay += between;
    }
}

} // namespace NerioGame
