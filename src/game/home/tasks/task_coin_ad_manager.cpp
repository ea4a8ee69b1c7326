/*
 * Checks whether the task list may take an advert row and notes each time it did. The time stamp
 * and the daily counter written by CountAdTaskCellShown are what CanInsertAdCoinCell reads back,
 * so it has to be called for each row inserted.
 */
#include "game/home/tasks/task_coin_ad_manager.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/tasks/task_price.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"

namespace NerioGame {

static constexpr std::string_view lastInsertKey = "kAdCoinInsertAdCellTimeStamp"; // Unix seconds, as a text

static bool CostsTooMuch(const DressUpTaskItem& item)
{
    // The cell type is tested first, so Task is read only for task rows.
    return item.CellType == DressUpTaskItem::TaskCell && !PriceOf(*item.Task).IsCovered();
}

bool TaskCoinAdManager::CanInsertAdCoinCell(const std::vector<DressUpTaskItem>& list) const
{
    constexpr int lastPlaceOnLine = 7, leastGap = 180, timesADay = 3;
    int32_t chapter = ProxyManager::userProxy()->Model().ChapterID;
    // An empty list would pass all_of, but the size test at the end rejects it.
    return BusinessManager::Instance().HasCacheAds(placement) &&
           StoryLineManager::GetStoryLineIndex(chapter) <= lastPlaceOnLine &&
           !StoryLineManager::Instance().IsFirstStoryPart() && std::ranges::all_of(list, CostsTooMuch) &&
           SecondsSinceAdCellInsert() >= leastGap && AdCellShownCounter.GetTodayTimes() < timesADay && list.size() == 1;
}

int64_t TaskCoinAdManager::SecondsSinceAdCellInsert() const
{
    int64_t last = 0;
    ReadNumber(Preferences::GetText(lastInsertKey), last);
    // The absolute value covers a clock that was set back: with 1000 stored, a clock at 900 gives
    // 100 and still blocks, while 700 gives 300 and passes the gap of 180.
    return std::abs(WallClock::UnixSeconds() - last);
}

void TaskCoinAdManager::CountAdTaskCellShown() const
{
    Preferences::SetText(lastInsertKey, std::to_string(WallClock::UnixSeconds()));
    AdCellShownCounter.AddToday();
}

} // namespace NerioGame
