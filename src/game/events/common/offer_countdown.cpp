#include "game/events/common/offer_countdown.h"

#include "game/framework/countdown_text.h"
#include "game/framework/time_util.h"

namespace NerioGame {

CountdownTimer& OfferCountdown::Timer()
{
    constexpr float savedEvery = 0.5f;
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
    int seconds = timer ? static_cast<int>(timer->leftSeconds) : 0;
    return seconds >= aDay ? TimeUtil::FormatCountdown(seconds, CountdownFormat::DD_HH, "{0}d {1}h", false)
                           : TimeUtil::FormatCountdown(seconds, CountdownFormat::HH_MM_SS, "{0}:{1}:{2}", true);
}

} // namespace NerioGame
