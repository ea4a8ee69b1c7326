#pragma once

#include "engine/core/action.h"
#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shows that need a screen or a target. False when one is missing: nothing is shown then.
struct EffectMoveManager
{
    using Place = Ref<Object>;

    // These three call back all the same.
    static bool ShowCoinAnimation(Place from, Place to, bool consume, Action<> completion = {}, bool sound = true);
    static bool ShowDiamondAnimation(Place from, Place to, bool consume, Action<> completion = {}, bool sound = true);
    static bool ShowLiveAnimation(Place from, Place to, float duration, Action<> completion = {});

    // Without a target, to the way into the next level on the home page.
    static bool ShowBoosterAnim(Place from, float duration, Place image, bool normal = true, Action<> completion = {},
                                Place to = {});
    static bool ShowBoosterAnimInGame(Place from, Place to, float duration, Place image, Action<> completion = {});
    static bool ShowItemAnim(Place from, Place to, float duration, Action<> completion = {}); // lucky spin
    static bool ShowFrenzyCrushAnim(Place from, float duration, Place image, bool normal = true,
                                    Action<> completion = {}); // nothing to see
};

} // namespace NerioGame
