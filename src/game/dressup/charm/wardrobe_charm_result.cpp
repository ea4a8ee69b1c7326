/*
 * Plays a short text from a fixed starting place: it grows and fades in, rests, then rises while
 * fading out, and is switched off.
 */
#include "game/dressup/charm/wardrobe_charm_result.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeCharmResult);

void WardrobeCharmResult::ShowText(std::string_view content)
{
    constexpr float smallest = 0.1f, rise = 60;
    // The former flight would go on moving the same object, and its end would hide the new text.
    running.Kill();
    Owner().SetActive(true);
    text->SetText(content);
    Object& moved = rt->Owner();
    moved.SetPosition(initPos->Owner().Position());
    moved.SetLocalScale(smallest);
    alphaGroup->SetAlpha(0);

    Sequence flight(this);
    flight.Append(ScaleTo(moved, 1, showInterval).Ease(showCurve));
    flight.Join(FadeTo(*alphaGroup, 1, showInterval).Ease(Ease::Linear));
    flight.Wait(stayInterval);
    // The height is read now, while the text stands at its start, so it ends 60 above that.
    flight.Append(LocalMoveYTo(moved, moved.LocalPosition().y + rise, hideInterval).Ease(Ease::InOutCirc));
    flight.Join(FadeTo(*alphaGroup, 0, hideInterval).Ease(Ease::Linear));
    flight.OnComplete(Bind(this, [this] { Owner().SetActive(false); }));
    running = flight;
}

} // namespace NerioGame
