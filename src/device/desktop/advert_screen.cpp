/*
 * Counts five seconds down in place of a film and reports what happens through the events given to
 * Play. The timer drives Show until the time is up, and then onWatched follows; Close may come
 * earlier.
 */
#include "device/desktop/advert_screen.h"

#include <cmath>

#include "engine/core/format.h"
#include "engine/core/timer.h"

namespace device {

using namespace engine;

static constexpr float filmSeconds = 5;

void AdvertScreen::Play(bool hasReward, Events events)
{
    m_hasReward = hasReward;
    m_events = std::move(events);
    Show(0);
    auto watched = [this] {
        Show(filmSeconds);
        m_events.onWatched();
    };
    StartTimer(this, filmSeconds, Bind(this, watched), {.onTick = Bind(this, &AdvertScreen::Show), .realTime = true});
}

void AdvertScreen::Show(float elapsed)
{
    // Rounded up: after 4.2 s the remaining 0.8 s show as 1, and 0 is reached only at the end,
    // when the disc is hidden.
    int left = static_cast<int>(std::ceil(filmSeconds - elapsed));
    countdown->SetText(Format("{0}", left));
    countdown->Owner().Parent()->SetActive(left > 0); // with the disc that it stands on
    std::string_view later = m_hasReward ? "93100" : "93101", now = m_hasReward ? "93102" : "93103";
    promise->SetText(Text::WordsOf(left > 0 ? later : now));
}

void AdvertScreen::Close()
{
    // Copied first, because the events belong to this component, which goes with its owner.
    auto onClosed = m_events.onClosed;
    Owner().Destroy();
    onClosed();
}

REGISTER_TYPE(AdvertScreen);

} // namespace device
