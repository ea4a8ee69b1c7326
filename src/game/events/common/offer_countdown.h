#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/events/common/countdown_timer.h"

namespace NerioGame {

// How long an offer still runs. Between two offers there is no countdown. Its owner calls `Tick` in every frame and
// `OnPause` from the pause event.
class OfferCountdown
{
public:
    OfferCountdown(std::string_view cdKey, std::string_view pauseTimeKey) : cdKey(cdKey), pauseTimeKey(pauseTimeKey) {}

    void Begin(double seconds);
    void GoOn(); // with what an earlier run of the game has left of it
    void End() { timer.reset(); }
    bool IsThere() const { return timer.has_value(); }

    void Tick();
    void OnPause(bool pause);

    float Left() const { return timer ? static_cast<float>(timer->leftSeconds) : 0; }
    std::string Text() const; // "1d 1h", "23:59:59"

private:
    CountdownTimer& Timer();

    std::string cdKey, pauseTimeKey;
    std::optional<CountdownTimer> timer;
};

} // namespace NerioGame
