/*
 * Answers questions about what was collected in the running level by asking the event's manager
 * anew at each call, so it holds no state.
 */
#pragma once

#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/events/season/corvelle_season_manager.h"

namespace NerioGame {

// What this level has brought for the event so far
struct InLevelCollectState
{
    static bool HasCollectedAny() { return Event().CollectItemNumInGame() > 0; }
    static bool HasCollectedSeveral() { return Event().CollectItemNumInGame() > 1; }
    static bool IsIdleOrCollected() { return !Event().IsActivityOngoing() || HasCollectedAny(); }
    static bool IsIdleOrCollectedSeveral() { return !Event().IsActivityOngoing() || HasCollectedSeveral(); }
    static int CountCollectIndicators()
    {
        // The first condition adds 1 when true, also while no activity runs: idle and without a
        // crown, the count is 1 + 1 + 0 = 2.
        return 1 + IsIdleOrCollected() + CorvelleSeasonManager::Instance().CouldGetCrownOnLevelSuccess();
    }

private:
    static GatherItemActivityMgrDelegate& Event() { return GatherItemActivityMgrDelegate::Instance(); }
};

} // namespace NerioGame
