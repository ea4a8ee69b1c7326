#pragma once

#include "engine/core/action.h"
#include "engine/core/object.h"

namespace NerioGame {

// Shows that need a screen or a target. False when one is missing: nothing is shown then.
struct EffectMoveManager
{
    using Place = engine::Ref<engine::Object>;

    // These three call back all the same.
    static bool ShowCoinAnimation(Place from, Place to, bool consume, engine::Action<> completion = {},
                                  bool sound = true);
    static bool ShowDiamondAnimation(Place from, Place to, bool consume, engine::Action<> completion = {},
                                     bool sound = true);
    static bool ShowLiveAnimation(Place from, Place to, float duration, engine::Action<> completion = {});

    // Without a target, to the way into the next level on the home page.
    static bool ShowBoosterAnim(Place from, float duration, Place image, bool normal = true,
                                engine::Action<> completion = {}, Place to = {});
    static bool ShowBoosterAnimInGame(Place from, Place to, float duration, Place image,
                                      engine::Action<> completion = {});
    static bool ShowItemAnim(Place from, Place to, float duration, engine::Action<> completion = {}); // lucky spin
    static bool ShowFrenzyCrushAnim(Place from, float duration, Place image, bool normal = true,
                                    engine::Action<> completion = {}); // nothing to see
};

} // namespace NerioGame
