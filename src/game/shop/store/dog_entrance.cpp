/*
 * Puts dog and bubble back to their hidden state, then lets the dog rise after 0.3 s; from 0.6 s
 * the bubble grows and `speaks` runs.
 */
#include "game/shop/store/dog_entrance.h"

#include <utility>

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"

namespace NerioGame {

void LetDogPeep(Object& dog, float hidden, float peeping, Object& bubble, Action<> speaks)
{
    constexpr float wait = 0.3f, rise = 0.3f, speak = 0.3f; // s
    // Tweens of an earlier call would pull against the values set here.
    KillTweens(dog);
    KillTweens(bubble);
    dog.Rect()->SetPosition({dog.Rect()->Position().x, hidden});
    bubble.SetLocalScale(0);
    AnchorYTo(dog, peeping, rise).Delay(wait).Ease(Ease::OutBack);
    ScaleTo(bubble, 1, speak).Delay(wait + rise).Ease(Ease::OutBack).OnStart(std::move(speaks));
}

} // namespace NerioGame
