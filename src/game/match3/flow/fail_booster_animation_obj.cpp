/*
 * Shows a booster's sprite and plays its short entrance with two tweens at once, one for the angle
 * and one for the scale.
 */
#include "game/match3/flow/fail_booster_animation_obj.h"

#include "engine/tween/tweens.h"

namespace MatchGame::Common {

REGISTER_TYPE(FailBoosterAnimationObj);

void FailBoosterAnimationObj::Drop(BoosterType type)
{
    constexpr int trembles = 6;
    int index = static_cast<int>(type) - static_cast<int>(BoosterType::BoardHorizontalBomb);
    render->SetSprite(boosterSprites.at(static_cast<size_t>(index)));
    Object& object = Owner();
    // Tweens of an earlier drop would otherwise go on changing the scale and angle set below.
    KillTweens(object);
    object.SetLocalScale(2.2f);
    object.SetLocalAngles(Vec3(0));
    LocalRotateTo(object, {0, 0, 10}, 0.02f).Loops(2 * trembles, LoopKind::Yoyo);
    Sequence(this).Append(ScaleTo(object, 3, 0.05f)).Append(ScaleTo(object, 1, 0.16f).Ease(Ease::InQuad));
}

} // namespace MatchGame::Common
