/*
 * Turns what a level has collected into a gain: the gifts it earned, their rewards and the debt
 * booked for them.
 */
#include "game/events/tile_collect/collect_gain.h"

#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/player/joined_rewards.h"
#include "game/shop/rewards/claim.h"

namespace NerioGame {

CollectGain CollectGain::TakeIn(int collected)
{
    constexpr int last = TileCollectManager::lastLevel;
    auto& collection = TileCollectManager::Instance();
    // Read before CanUpLevel, which overwrites it.
    int numberBefore = collection.LevelNum();
    int earned = collection.CanUpLevel(collected), next = collection.GetCurrentStep();
    if (earned == 0 && next == last && collection.LevelNum() == collection.LevelNeedFish(last)) {
        earned = 1; // the last one, after which there is no step
        ++next;
    }
    // Two gifts earned from gift 3 on: `next` is 5, `first` 3, `last` 4. None earned: `last` is 2
    // and the loop is skipped.
    CollectGain gain{collected, numberBefore, next - earned, next - 1, {}};
    for (int level = gain.first; level <= gain.last; ++level) Join(gain.rewards, collection.GetRewardList(level));
    if (!gain.rewards.empty()) gain.debt = Claim("collect", gain.rewards).Owe();
    return gain;
}

} // namespace NerioGame
