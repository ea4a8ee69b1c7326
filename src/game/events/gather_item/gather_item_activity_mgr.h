#pragma once

#include <string_view>
#include <vector>

#include "game/data/rows/dr_collect_item_task.h"
#include "game/events/gather_item/gather_item_activity_proxy.h"
#include "game/framework/singleton.h"
#include "game/levels/records/candy_types.h"

namespace NerioGame {

enum class GatherItemType
{
    Item,   // candies of one colour
    Booster // specials that are made
};

// Four days of collecting one thing in levels, then the next one. What a level brings fills the tasks of the cycle, one
// after the other.
class GatherItemActivityMgr : public Singleton<GatherItemActivityMgr>
{
public:
    struct TaskInfo
    {
        GatherItemType ItemType;
        MatchGame::Common::CandyColor Color; // of candies
        std::string_view taskGroupName;
    };
    using Tasks = std::vector<Ptr<DRCollectItemTask>>;

    static constexpr int ActivityTotalSeconds = 345600;

    GatherActivityStatus CurrentStatus() const;
    bool IsActivityOngoing() const { return CurrentStatus() == GatherActivityStatus::Ongoing; }
    bool CheckActivityStart(); // home asks; false: it can't begin now
    void StartActivity();
    void EndActivity();

    TaskInfo CurrentTaskInfo() const;
    Ptr<DRCollectItemTask> CurrentTask() const; // after the last one the first comes again
    int CurrentCollectNum() const;

    void AddCollectNumInGame(int add) { collectItemNumInGame += add; }
    void ClearCollectNumInGame() { collectItemNumInGame = 0; }
    int CollectItemNumInGame() const { return collectItemNumInGame; }

    // Counts what the level has brought. Gives the tasks that it completes; owe their rewards in the same frame.
    Tasks TakeCollectItemInCountTotal();

private:
    bool CanStart() const;
    void Triger3_1Exp() const;
    Ptr<DRCollectItemTask> TakeCollectItemInCount();

    int collectItemNumInGame = 0; // collected in this level and not yet counted for a task
};

} // namespace NerioGame
