/*
 * Shows the reward of one task, either as a picture with an amount or as a chest, and animates its
 * coming and going. SetData chooses between the two looks and has to come before OpenChest, which
 * does nothing unless the chest is active. Shrink and Enlarge are a pair that hands the full size
 * on through the owner's scale.
 */
#include "game/events/gather_item/gather_item_reward_cell.h"

#include "engine/assets/assets.h"
#include "engine/tween/tweens.h"
#include "game/data/item_text_formatter.h"
#include "game/data/rows/dr_item.h"
#include "game/events/gather_item/collect_task_tables.h"

namespace NerioGame {

REGISTER_TYPE(GatherItemRewardCell);

void GatherItemRewardCell::SetData(const DRCollectItemTask& task)
{
    auto look = CollectTaskTables::GetRewardCollection(task);
    // Without a look the cell keeps what it showed before.
    if (!look) return;
    IsTreasure = look->Type != 0;
    treasure->Owner().SetActive(IsTreasure);
    // OpenChest fades the chest to 0, so a cell that is used again needs its alpha back.
    treasure->SetAlpha(1);
    rewardImg->Owner().SetActive(!IsTreasure);
    bannerImg->SetActive(!IsTreasure);
    if (IsTreasure) return treasureSG->Play("stand");
    auto rewards = CollectTaskTables::GetTaskRewards(task);
    if (rewards.empty()) return;
    auto item = rewards.front().DRItem();
    rewardImg->SetSprite(Assets::Load<Sprite>(item->IconM));
    rewardTxt->SetText(ItemTextFormatter::FormatItemAmount(*item, rewards.front().rewardNum));
}

void GatherItemRewardCell::ShowBurst()
{
    burstParticle->SetActive(true);
    burst = StartTimer(this, 1, Bind(this, [this] { burstParticle->SetActive(false); }));
}

void GatherItemRewardCell::Enlarge()
{
    Vec3 full = Owner().LocalScale();
    Owner().SetLocalScale(0.0f);
    ScaleTo(Owner(), full, enlargeTime).Ease(Ease::OutBack);
}

void GatherItemRewardCell::Shrink()
{
    Vec3 full = Owner().LocalScale();
    // The scale is restored once the cell is inactive, so nobody sees it jump and the next Enlarge
    // finds the full size.
    auto gone = [this, full] {
        Owner().SetActive(false);
        Owner().SetLocalScale(full);
    };
    ScaleTo(Owner(), 0, shrinkTime).Ease(Ease::InBack).OnComplete(Bind(this, gone));
}

void GatherItemRewardCell::OpenChest(const Action<>& opened)
{
    if (!treasure->Owner().IsActive()) return;
    constexpr float closeTime = 0.3f, fade = 0.0625f;
    treasureSG->Play("openSlow");
    // `opened` is called after 0.25 s, the fade begins at 0.55 s, and the cell is gone at about
    // 0.61 s.
    Sequence(this)
        .Wait(endTime)
        .Call(opened)
        .Wait(closeTime)
        .Append(FadeTo(*treasure, 0, fade))
        .Call(Bind(this, [this] { Owner().SetActive(false); }));
}

} // namespace NerioGame
