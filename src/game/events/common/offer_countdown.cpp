/*
 * Makes the `CountdownTimer` when `Begin` or `GoOn` first needs it; until then ticks and pauses do
 * nothing and `Text` counts 0 seconds.
 */
#include "game/events/common/offer_countdown.h"

#include "game/framework/countdown_text.h"

namespace NerioGame {

CountdownTimer& OfferCountdown::Timer()
{
    constexpr float savedEvery = 0.5f;
    // The constructor reads the stored rest, from which `GoOn` continues.
    if (!timer) timer.emplace(cdKey, pauseTimeKey, savedEvery);
    return *timer;
}

void OfferCountdown::Begin(double seconds)
{
    Timer().SetRemaining(seconds);
}

void OfferCountdown::GoOn()
{
    Timer().Resume();
}

void OfferCountdown::Tick()
{
    if (timer) timer->Tick();
}

void OfferCountdown::OnPause(bool pause)
{
    if (timer) timer->OnPause(pause);
}

std::string OfferCountdown::Text() const
{
    return AboutTimeLeft(timer ? static_cast<int>(timer->leftSeconds) : 0);
}

} // namespace NerioGame
