/*
 * Shows a finger every 10 s, lets it swing for a moment and hides it again, for as long as the
 * routine runs.
 */
#include "game/shop/ads/ad_icon_finger_action.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(AdIconFingerAction);

void AdIconFingerAction::Activated()
{
    finger->SetActive(false);
    StartRoutine(Point());
}

void AdIconFingerAction::Deactivated()
{
    if (finger) KillTweens(*finger);
}

Routine AdIconFingerAction::Point()
{
    constexpr float pause = 10, tap = 0.4f, angle = -13;
    constexpr int runs = 10; // there and back
    while (true) {
        co_await Seconds(pause);
        // A swing cut off by Deactivated can leave the finger tilted, so each one starts upright.
        finger->SetLocalRotation(Quat(1, 0, 0, 0));
        finger->SetActive(true);
        // Ten runs of 0.4 s take 4 s. The routine doesn't wait for them, so the finger is hidden
        // for the other 6 s of each pause.
        LocalRotateTo(*finger, {0, 0, angle}, tap).Loops(runs, LoopKind::Yoyo).OnComplete(Bind(this, [this] {
            finger->SetActive(false);
        }));
    }
}

} // namespace NerioGame
