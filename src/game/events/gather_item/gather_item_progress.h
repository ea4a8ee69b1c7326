#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/gather_item/gather_item_activity_mgr.h"
#include "game/events/gather_item/gather_item_reward_cell.h"

namespace NerioGame {

// The bar above the board: what the event collects, how far its task is, and what that gives.
class GatherItemProgress : public Component
{
    FIELDS(GatherItemProgress, Component, progressTxt, red, blue, yellow, booster, item, rewardCell, frontProgress,
           totalProgress)
public:
    void UpdateData(bool hide);
    void SetProgress(float current, int total);
    void SetReward(const DRCollectItemTask& task);

    // These two let the bar run. They call back even if it is hidden.
    void MoveProgress(float start, float dst, int total, const Action<>& completeAction, float completeDelay = 0);
    // Fills the bar for each completed task, and then up to where the current one stands.
    void MoveProgressMultiTimes(int start, GatherItemActivityMgr::Tasks tasks, const Action<>& completeAction,
                                float completeDelay = 0);

    Ref<GatherItemRewardCell> rewardCell;

private:
    void SetItem(GatherItemType kind, MatchGame::Common::CandyColor color);
    void Count(Sequence& all, float start, float dst, int total, float fullTime);
    void NextReward(Sequence& all, Ptr<DRCollectItemTask> task);

    Ref<Text> progressTxt;
    Ptr<Sprite> red, blue, yellow, booster;
    Ref<Image> item;
    Ref<Rectangle> frontProgress, totalProgress;
    float shown = 0;
};

} // namespace NerioGame
