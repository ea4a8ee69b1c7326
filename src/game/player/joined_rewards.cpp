/*
 * Merges by rewardID, summing in 64 bits before Saturated brings the total back to 32; repeats
 * within `more` are joined too, since the search also sees items just added.
 */
#include "game/player/joined_rewards.h"

#include <algorithm>
#include <utility>

#include "game/framework/saturated.h"

namespace NerioGame {

void Join(std::vector<RewardItem>& all, std::vector<RewardItem> more)
{
    for (RewardItem& item : more) {
        auto same = std::ranges::find(all, item.rewardID, &RewardItem::rewardID);
        if (same == all.end())
            all.push_back(std::move(item));
        else
            same->rewardNum = Saturated(int64_t{same->rewardNum} + item.rewardNum);
    }
}

} // namespace NerioGame
