/*
 * Runs two passing effects that switch their own objects on and off. The strip is driven by a
 * tween sequence that ends in Stop; the mask grows in Update, from the call of Play until it is
 * large enough.
 */
#include "game/match3/hud/screen_effects.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/match3/hud/design_units.h"

namespace MatchGame::UI {

REGISTER_TYPE(TipsBanner);
REGISTER_TYPE(EffectMask);

void TipsBanner::Run()
{
    constexpr float slides = 1, stays = 1; // s
    if (Owner().IsActive()) return;
    // Half of both widths puts a centred strip just past the edge: a canvas of 1000 and a strip of
    // 600 give 800.
    float outside = (GetAbove<Canvas>()->Rect()->Width() + Rect()->Width()) / 2;
    Vec3 place = Owner().LocalPosition();
    Owner().SetLocalPosition({-outside, place.y, place.z});
    Owner().SetActive(true);
    Sequence way(this);
    way.Append(LocalMoveXTo(Owner(), 0, slides).Ease(Ease::OutCubic))
        .Wait(stays)
        .Append(LocalMoveXTo(Owner(), outside, slides).Ease(Ease::OutCubic))
        .OnComplete(Bind(this, &TipsBanner::Stop));
    tipsObjSequence = way;
}

void TipsBanner::Stop()
{
    tipsObjSequence.Kill();
    Owner().SetActive(false);
}

void EffectMask::Show()
{
    EffectMaskImg->SetSize(Vec2(0));
    Owner().SetActive(true);
}

void EffectMask::Update()
{
    // Growth goes by frames, not by time: from 0 it takes about 41 of them to pass the limit.
    constexpr float growth = Designed(50), enough = Designed(2000); // a frame
    if (!playEffect) return;
    EffectMaskImg->SetSize(EffectMaskImg->Size() + growth);
    if (EffectMaskImg->Width() <= enough) return;
    playEffect = false;
    Owner().SetActive(false);
}

} // namespace MatchGame::UI
