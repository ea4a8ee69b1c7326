/*
 * Gives fixed candy prices for boosters and keeps the number of combination exchanges made today.
 * The number and the time of the last exchange lie in the preferences, and the reset for a new day
 * happens when the number is read.
 */
#include "game/player/cpp_user_layer_manager.h"

#include "engine/io/preferences.h"
#include "game/framework/time_util.h"
#include "game/services/net/vip_server_time_manager.h"

namespace NerioGame {

static constexpr std::string_view exchangesKey = "kCombinationExchangeNum",
                                  lastExchangeKey = "kUseCombinationTiemStamp";

int CPPUserLayerManager::GetCandyBoosterPrice(MatchGame::Common::BoosterType type) const
{
    using enum MatchGame::Common::BoosterType;
    switch (type) {
    case BoardHorizontalBomb:
    case BoardVerticalBomb: return 300;
    case BoardRoundBomb: return 500;
    case BoardColorBomb: return 600;
    default: return 0;
    }
}

int32_t CPPUserLayerManager::CombinationExchangeNum()
{
    int64_t last = Preferences::GetLong(lastExchangeKey), now = VipServerTimeManager::Instance().GetServerTimeStamp();
    // Without both times the days can't be compared, so the old count stays.
    bool isNewDay = last > 0 && now > 0 &&
                    !TimeUtil::IsSameDay(TimeUtil::UnixToLocalDateTime(last), TimeUtil::UnixToLocalDateTime(now));
    if (isNewDay) Preferences::SetInt(exchangesKey, 0);
    return Preferences::GetInt(exchangesKey);
}

void CPPUserLayerManager::SetCombinationExchangeNum(int32_t count)
{
    int64_t now = VipServerTimeManager::Instance().GetServerTimeStamp();
    // With no server time the earlier stamp is kept, rather than one that would switch off the
    // daily reset.
    if (now > 0) Preferences::SetLong(lastExchangeKey, now);
    Preferences::SetInt(exchangesKey, count);
}

} // namespace NerioGame
