/*
 * Stands between the event and those who ask about it, and checks at each call whether a cycle is
 * running. If none is, questions get a neutral answer and changes do nothing, so callers need no
 * check of their own and don't touch a player's record that may be absent. It keeps no state;
 * everything comes from `GatherItemActivityMgr`.
 */
#pragma once

#include "game/events/gather_item/gather_item_activity_mgr.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What levels and screens ask of the event: while it doesn't run there is nothing to collect.
class GatherItemActivityMgrDelegate : public Singleton<GatherItemActivityMgrDelegate>
{
public:
    using Tasks = GatherItemActivityMgr::Tasks;

    bool IsActivityOngoing() const { return Event().IsActivityOngoing(); }
    // `Item` is also the answer while nothing runs; only `IsActivityOngoing` tells the two apart.
    GatherItemType CurrentItemType() const
    {
        return IsActivityOngoing() ? Event().CurrentTaskInfo().ItemType : GatherItemType::Item;
    }
    // Means something only for `GatherItemType::Item`; with specials the event gives a default
    // value.
    MatchGame::Common::CandyColor CurrentColor() const
    {
        return IsActivityOngoing() ? Event().CurrentTaskInfo().Color : MatchGame::Common::CandyColor::Red;
    }
    // Can be null during a cycle, too, if the task group has no rows.
    Ptr<DRCollectItemTask> CurrentTask() const { return IsActivityOngoing() ? Event().CurrentTask() : nullptr; }
    int CurrentCollectNum() const { return IsActivityOngoing() ? Event().CurrentCollectNum() : 0; }
    int CollectItemNumInGame() const { return IsActivityOngoing() ? Event().CollectItemNumInGame() : 0; }
    void AddCollectNumInGame(int add)
    {
        if (IsActivityOngoing()) Event().AddCollectNumInGame(add);
    }
    void ClearCollectNumInGame()
    {
        if (IsActivityOngoing()) Event().ClearCollectNumInGame();
    }
    Tasks TakeCollectItemInCountTotal()
    {
        return IsActivityOngoing() ? Event().TakeCollectItemInCountTotal() : Tasks();
    }

private:
    static GatherItemActivityMgr& Event() { return GatherItemActivityMgr::Instance(); }
};

} // namespace NerioGame
