#pragma once

#include "engine/core/fields.h"
#include "engine/tween/ease_curve.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Settings of a motion, for components whose template draws the curve.
struct TweenAnimData
{
    FIELDS(TweenAnimData, void, duration, animCurve)

    float duration = 0;
    EaseCurve animCurve;
};

struct JumpAnimData : TweenAnimData
{
    FIELDS(JumpAnimData, TweenAnimData, jumpPower)

    float jumpPower = 0;
};

} // namespace NerioGame
