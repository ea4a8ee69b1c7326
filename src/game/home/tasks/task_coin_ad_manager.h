#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/singleton.h"
#include "game/services/daily_counter.h"

namespace NerioGame {

// Decides when the list of tasks may offer an advert for coins: beside a single task that costs too much, in the
// first chapters, and not too often.
class TaskCoinAdManager : public LazySingleton<TaskCoinAdManager>
{
public:
    static constexpr std::string_view placement = "tu_task_list_coin_r";

    bool CanInsertAdCoinCell(const std::vector<DressUpTaskItem>& list) const;
    int64_t SecondsSinceAdCellInsert() const;
    int32_t GetAdCoinReward() const { return 100; }

    void CountAdTaskCellShown() const; // notes the moment, too
    void CountTaskCoinAdWatched() const { AdWatchCounter.AddToday(); }

private:
    friend class LazySingleton<TaskCoinAdManager>;
    TaskCoinAdManager() = default;

    DailyCounter AdWatchCounter{"kTaskCoinAdWatchTimes", false, false};
    DailyCounter AdCellShownCounter{"kAdTaskCellShowTimes", false, false};
};

} // namespace NerioGame
