/*
 * Writes the time left into the text on its own object once a second, and empties it at zero.
 */
#include "game/events/win_streak/win_streak_countdown.h"

#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/countdown_text.h"

namespace NerioGame {

REGISTER_TYPE(WinStreakCountdown);

Routine WinStreakCountdown::Count()
{
    auto text = Get<Text>();
    // Asked anew in each round, so late frames don't add up to an error.
    for (int left; (left = StreakWinManager::Instance().SecondsLeft()) > 0;) {
        text->SetText(TimeLeft(left));
        co_await Seconds(1);
    }
    text->SetText("");
}

} // namespace NerioGame
