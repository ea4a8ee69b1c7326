#pragma once

#include <cstdint>

#include "game/framework/singleton.h"

namespace NerioGame {

// Lets the phone vibrate: once, for a time or without end. Only the single ones ask whether the player wants it.
class VibrateManager : public MonoSingleton<VibrateManager>
{
public:
    void ViberateWeaklyOnce(); // at most every 300 ms
    void ViberateStronglyOnce();

    // In pulses of half a second
    void PlayOnce();
    void PlayOnceIfNotPlaying();
    void PlayVibrate(float seconds);
    void PlayVibrateLoop();
    void StopVibrate() { playing = false; }

private:
    void Update() override;
    void Play(float seconds);

    bool playing = false;
    float pulseTimer = 0, remaining = 0; // s
    int64_t lastWeakMs = 0;
};

} // namespace NerioGame
