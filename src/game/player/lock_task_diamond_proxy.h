#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>
#include <vector>

#include "game/framework/base_proxy.h"

namespace NerioGame {

struct LockedTaskPrice
{
    FIELDS(LockedTaskPrice, void, id, diamonds)

    int32_t id = 0;
    int32_t diamonds = 0;
};

struct LockTaskDiamondProxyModel
{
    FIELDS(LockTaskDiamondProxyModel, void, lockTaskTimes, prices)

    int32_t lockTaskTimes = 0; // so many were opened for diamonds
    std::vector<LockedTaskPrice> prices;
};

// What it costs to open a look of a task that is locked. Each price is fixed when the task is locked.
class LockTaskDiamondProxy : public ProxyOf<LockTaskDiamondProxyModel>
{
public:
    static constexpr int32_t usualPrice = 200;

    explicit LockTaskDiamondProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    int32_t GetLockTaskDiamondCount(int32_t id) const
    {
        auto known = std::ranges::find(Model().prices, id, &LockedTaskPrice::id);
        return known == Model().prices.end() ? usualPrice : known->diamonds;
    }
    void CacheUnlockDiamondCount(int32_t id)
    {
        Model().prices.push_back({id, usualPrice});
        Save();
    }
    void ClearCacheUnlockDiamondCount(int32_t id)
    {
        std::erase_if(Model().prices, [id](auto& price) { return price.id == id; });
        Save();
    }
    void AddLockTaskTimes()
    {
        ++Model().lockTaskTimes;
        Save();
    }
};

} // namespace NerioGame
