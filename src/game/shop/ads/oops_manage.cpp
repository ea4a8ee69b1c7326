/*
 * Keeps a note in the settings of the rewarded advert now playing, so that a later start can tell
 * it was cut off. SetOopsKey writes the unit and the time, and Forget clears the unit and the
 * coins. CanOpenOops judges by group and age alone, not by whether a unit is noted.
 */
#include "game/shop/ads/oops_manage.h"

#include "engine/core/text.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

static constexpr std::string_view tagKey = "Show_Ad_Tag", timeKey = "Show_Ad_Time", rewardKey = "Show_Ad_Reward";

void OopsManage::SetOopsKey(std::string_view pm)
{
    GameEntry::Setting()->SetString(tagKey, pm);
    GameEntry::Setting()->SetString(timeKey, std::to_string(TimeUtil::GetUnixNow(true)));
    GameEntry::Setting()->Save(); // saved now, as the game may be killed during the advert
}

std::string OopsManage::GetOopsKey()
{
    return GameEntry::Setting()->GetString(tagKey);
}

void OopsManage::ResetOopsKey()
{
    GameEntry::Setting()->SetString(tagKey, "");
}

void OopsManage::SetOopsRewardCount(int count)
{
    GameEntry::Setting()->SetInt(rewardKey, count);
}

int OopsManage::GetOopsRewardCount()
{
    return GameEntry::Setting()->GetInt(rewardKey);
}

void OopsManage::Forget()
{
    ResetOopsKey();
    ResetOopsRewardCount();
}

bool OopsManage::CanOpenOops()
{
    constexpr int64_t longest = 600; // s since it started
    if (AbExperimentManager::Instance().GetAdCrashOptimizationGroup() < 1) return false;
    int64_t start = 0;
    ReadNumber(GameEntry::Setting()->GetString(timeKey), start);
    // An advert that started 599 s ago still counts, one of 600 s does not.
    return TimeUtil::GetUnixNow(true) - start < longest;
}

} // namespace NerioGame
