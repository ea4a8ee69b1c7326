#pragma once

#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the "+3" that is seen over the board where the event has counted something: nothing is shown yet.
struct GatherItemHint
{
    enum class Kind
    {
        Horizontal,
        Vertical,
        Round
    };
    static void StartAnim(int /*color*/, int /*count*/, Vec3 /*at*/) {}
    static void StartAnim(Kind /*special*/, Vec3 /*at*/) {}
};

} // namespace NerioGame
