/*
 * Draws the event's progress bar and animates it. UpdateData sets bar, reward and item picture at
 * once from the activity manager, whereas the two Move methods build one Sequence out of Count
 * steps, with NextReward wherever the task changes. Both ways write through SetProgress, which
 * keeps the value in `shown` so that the tween in Count can read where the bar stands. The item
 * picture is set by UpdateData alone, so a run of the bar leaves it as it was.
 */
#include "game/events/gather_item/gather_item_progress.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"

namespace NerioGame {

REGISTER_TYPE(GatherItemProgress);

using MatchGame::Common::CandyColor;

void GatherItemProgress::UpdateData(bool hide)
{
    auto& event = GatherItemActivityMgrDelegate::Instance();
    auto task = event.CurrentTask();
    // Without a current task the bar is hidden, whatever `hide` says.
    Owner().SetActive(!hide && task);
    if (hide || !task) return;
    SetProgress(static_cast<float>(event.CurrentCollectNum()), task->RequireItemNum);
    SetReward(*task);
    SetItem(event.CurrentItemType(), event.CurrentColor());
}

void GatherItemProgress::SetProgress(float current, int total)
{
    shown = current;
    Vec2 size = frontProgress->Size();
    // The width is a share of totalProgress: 5 of 20 on a bar 300 wide gives 75. `total` must not
    // be 0, as it divides here.
    frontProgress->SetSize({current / static_cast<float>(total) * totalProgress->Size().x, size.y});
    // The cast cuts off the fraction, so 4.9 on the way to 5 still reads 4.
    progressTxt->SetText(Format("{0}/{1}", static_cast<int>(current), total));
}

void GatherItemProgress::SetItem(GatherItemType kind, CandyColor color)
{
    // A booster goes before any colour. A colour without a picture here gives null, and the item
    // is hidden.
    auto picture = kind == GatherItemType::Booster ? booster
                   : color == CandyColor::Red      ? red
                   : color == CandyColor::Blue     ? blue
                   : color == CandyColor::Yellow   ? yellow
                                                   : Ptr<Sprite>();
    item->Owner().SetActive(static_cast<bool>(picture));
    item->SetSprite(picture);
}

void GatherItemProgress::SetReward(const DRCollectItemTask& task)
{
    // Shrink leaves the cell inactive, so it must be switched on again here.
    rewardCell->Owner().SetActive(true);
    rewardCell->SetData(task);
}

// --- Counting

void GatherItemProgress::Count(Sequence& all, float start, float dst, int total, float fullTime)
{
    // The time follows the share of the bar that is covered: from 2 to 5 of 10 with a fullTime of
    // 1 takes 0.3 s.
    auto count = TweenFloat(this, Bind(this, [this] { return shown; }),
                            Bind(this, [this, total](float now) { SetProgress(now, total); }), dst,
                            (dst - start) / static_cast<float>(total) * fullTime);
    all.Call(Bind(this, [this, start, total] { SetProgress(start, total); })).Append(count.Ease(Ease::Linear));
}

void GatherItemProgress::MoveProgress(float start, float dst, int total, const Action<>& completeAction,
                                      float completeDelay)
{
    if (!Owner().IsActive()) return completeAction();
    constexpr float fullTime = 1;
    Sequence all(this);
    Count(all, start, dst, total, fullTime);
    all.Wait(completeDelay).Call(completeAction);
}

void GatherItemProgress::NextReward(Sequence& all, Ptr<DRCollectItemTask> task)
{
    constexpr float enlargeWaitTime = 0.2f;
    auto leave = [this] {
        rewardCell->ShowBurst();
        rewardCell->Shrink();
    };
    auto come = [this, task] {
        SetReward(*task);
        rewardCell->Enlarge();
    };
    // Enlarge takes the cell's scale at its start as the full size, so it has to wait until Shrink
    // has put that back.
    all.Call(Bind(this, leave)).Wait(GatherItemRewardCell::shrinkTime + enlargeWaitTime);
    all.Call(Bind(this, come)).Wait(GatherItemRewardCell::enlargeTime);
}

void GatherItemProgress::MoveProgressMultiTimes(int start, GatherItemActivityMgr::Tasks tasks,
                                                const Action<>& completeAction, float completeDelay)
{
    if (!Owner().IsActive()) return completeAction();
    constexpr float fullTime = 0.3f;
    auto& event = GatherItemActivityMgrDelegate::Instance();
    Sequence all(this);
    for (auto& task : tasks) {
        if (task != tasks.front()) NextReward(all, task);
        // Only the first task begins at `start`, the others at 0. With start 3 and tasks of 10 and
        // 20 the bar runs 3 to 10, then 0 to 20.
        Count(all, static_cast<float>(std::exchange(start, 0)), static_cast<float>(task->RequireItemNum),
              task->RequireItemNum, fullTime);
    }
    if (auto next = event.CurrentTask()) {
        NextReward(all, next);
        Count(all, 0, static_cast<float>(event.CurrentCollectNum()), next->RequireItemNum, fullTime);
    }
    all.Wait(completeDelay).Call(completeAction);
}

} // namespace NerioGame
