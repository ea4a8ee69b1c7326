#pragma once

#include <string>
#include <string_view>

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Seconds that go on while the game is paused or closed. Its owner calls `Resume` right after making it, `Tick` in
// every frame, and `OnPause` from the pause event alone:
//
//     CountdownTimer timer{"story_gift_cd", "story_gift_cd_pause_time", 0.5f};
class CountdownTimer
{
public:
    // The keys are those of the seconds left and of the moment in which they were written.
    CountdownTimer(std::string_view cdKey, std::string_view pauseTimeKey, float updateInterval,
                   Action<> countDownEndCallback = {});

    void Tick();
    void OnPause(bool pause);
    // Time that ran out meanwhile ends it without the callback: look at `leftSeconds` afterwards.
    void Resume();
    void SetRemaining(double value); // begins or ends it; no callback

    // 0 = ended. Not a float: at 20 days that would no longer notice a frame.
    double leftSeconds = 0;

private:
    void Write();
    double End() const; // by the clock, s

    std::string cdKey, pauseTimeKey;
    double updateInterval; // s between two looks at what is stored
    double saveTimer = 0;
    double storedEnd = 0; // `End` as last stored; the disk is left alone while it holds
    Action<> countDownEndCallback;
};

} // namespace NerioGame
