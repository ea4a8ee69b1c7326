/*
 * Moves a doll with tweens: hops between places, or a fall into the water after which she comes up
 * again. FallTo runs on fixed delays that start together, and PeepOut follows when the sinking
 * ends, after 0.25 + 1.5 = 1.75 seconds.
 */
#include "game/events/coin_rush/coin_rush_avatar.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushAvatar);

static constexpr float hopHeight = 1;

Tween CoinRushAvatar::HopTo(Vec3 place, float seconds)
{
    constexpr float squash = 0.8f, squashTime = 0.07f;
    return JumpTo(Owner(), place, hopHeight, 1, seconds).OnComplete(Bind(this, [this] {
        ScaleYTo(picture->Owner(), squash, squashTime).Loops(2, LoopKind::Yoyo);
    }));
}

void CoinRushAvatar::FallTo(Vec3 water, Ref<Object> ring, float largeness)
{
    constexpr float fall = 0.25f, sinking = 1.5f, depth = 0.38f, surface = 0.15f;
    JumpTo(Owner(), water, hopHeight, 1, fall);
    FillTo(*picture, 0.75f, 0.05f).Delay(fall - 0.01f);
    FillTo(*picture, 0, sinking).Delay(fall);
    // The delay keeps this from pulling at her height while the jump still does.
    MoveYTo(Owner(), water.y - depth, sinking).Delay(fall).OnComplete(Bind(this, [this, water, largeness] {
        PeepOut(water.y - surface, largeness);
    }));
    ring->SetPosition(water - Vec3(0, surface, 0));
    DelayedCall(this, fall, Bind(this, [ring] { ring->SetActive(true); }));
}

void CoinRushAvatar::PeepOut(float surface, float largeness)
{
    constexpr float rise = 0.35f, shown = 0.62f; // down to her smile
    // Measured before the scale is set to zero below, or it would come out as 0.
    float height = Rect()->Height() * Owner().WorldScale().y * largeness;
    ripple->SetActive(true);
    foam->SetActive(true);
    picture->SetFillAmount(shown);
    Vec3 place = Owner().Position();
    // Her middle is raised so that the cut edge of the picture lies on the water: at a height of 2
    // that is 0.12 * 2 = 0.24 above the surface.
    Owner().SetPosition({place.x, surface + (shown - 0.5f) * height, place.z});
    Owner().SetLocalScale(0.0f);
    ScaleTo(Owner(), largeness, rise).Ease(Ease::OutBack);
}

} // namespace NerioGame
