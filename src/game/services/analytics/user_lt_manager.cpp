/*
 * Stores the activation moment as ISO text in local time and counts the player's days from it.
 */
#include "game/services/analytics/user_lt_manager.h"

#include "engine/core/clock.h"
#include "engine/io/preferences.h"
#include "game/framework/constant.h"

namespace NerioGame {

void UserLTManager::RecordActivateTime()
{
    Preferences::SetText(Constant::Setting::ActivateDate, WallClock::Local().WriteIso());
}

DateTime UserLTManager::ActivateTime()
{
    return DateTime::ReadIso(Preferences::GetText(Constant::Setting::ActivateDate)).value_or(DateTime());
}

int UserLTManager::LT()
{
    // The time of day is cut off, so days change at midnight: activated at 23:50, a player is on
    // day 2 at 00:10, not 20 minutes into day 1.
    return (WallClock::Local() - ActivateTime().Date()).Days() + 1;
}

} // namespace NerioGame
