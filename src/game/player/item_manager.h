#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/any.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// Gives the player what a feature promised, whatever it is.
class ItemManager : public Singleton<ItemManager>
{
public:
    // `source` tells analytics where it comes from. `notify` matters for boosters; changes of currencies are always
    // announced. `extra`: for coins the kind of gain, for boosters the diamonds paid, for timed ones the count to
    // report.
    void GetReward(const RewardItem& reward, std::string_view source, bool notify, const Any& extra = {});
    void GetReward(const OldItemData& reward, std::string_view source, bool notify, const Any& extra = {});

    // Without a list nothing happens, and `onComplete` isn't called.
    void GetRewards(const std::optional<std::vector<RewardItem>>& rewards, std::string_view source, bool notify,
                    const Action<>& onComplete = {});
    void GetRewards(const std::optional<std::vector<OldItemData>>& rewards, std::string_view source, bool notify,
                    const Action<>& onComplete = {});

    // "3:100,2:5"; nothing for an empty text. One bad item fails the whole text.
    std::optional<std::vector<RewardItem>> HandleRewardStr(std::string_view text) const;
    std::vector<RewardItem> RewardsIn(std::string_view text) const; // the same, and none in an empty text

    int32_t RewardNum(int32_t itemId) const; // how much of it the player has
    bool CheckReward(const std::vector<OldItemData>& rewards, int32_t itemId) const;
    Ptr<DRItem> GetItem(std::string_view itemName) const;
    std::string GetItemImg(std::string_view itemName) const;

private:
    void Grant(int32_t itemId, int32_t count, std::string_view source, bool notify, const Any& extra);
};

} // namespace NerioGame
