/*
 * Shows how the last win moved the player towards the next gift, then hands over a gift that was
 * reached. Load starts a chain: Refresh fills the three items and works out the fill before and
 * after the win, PlayShowAnimation moves the bar, AfterFinishAnima looks for a gift, and GetReward
 * gives it. Each branch leads to End, which clears isAnimating and calls the stored action.
 */
#include "game/events/level_track/level_reward_process_bar.h"

#include <utility>

#include "engine/assets/assets.h"
#include "engine/tween/tweens.h"
#include "game/player/reward_item.h"

namespace NerioGame {

REGISTER_TYPE(LevelRewardProcessBar);

using Track = LevelRewardProcessManager;

void LevelRewardProcessBar::Load(const Action<>& afterAction)
{
    AfterAction = afterAction;
    isAnimating = Track::IsActive();
    if (isAnimating)
        PlayShowAnimation(Refresh());
    else
        End();
}

void LevelRewardProcessBar::End()
{
    isAnimating = false;
    // The member is emptied before the call, so the action runs once, and may itself call Load
    // without its new action being lost.
    std::exchange(AfterAction, {})();
}

// --- Where the player stands

float LevelRewardProcessBar::PlaceOf(int item) const
{
    float start = transformStart->LocalPosition().x, end = Items.back()->GetX();
    // With the start at -300 and the last item at 300, an item at 0 stands at 0.5. XOf is the way
    // back.
    return (Items.at(static_cast<size_t>(item))->GetX() - start) / (end - start);
}

float LevelRewardProcessBar::XOf(float fraction) const
{
    float start = transformStart->LocalPosition().x;
    return start + (Items.back()->GetX() - start) * fraction;
}

void LevelRewardProcessBar::FillSplitItem(LevelRewardSplitItem& item, Kind kind, bool mayBeNew, bool isFinished)
{
    const RewaredData& gift = Track::GetRewardData(kind);
    RewardItem goods{gift.ItemID, "", gift.ItemCount};
    // An entry without a gift shows the activity icon, and its count is hidden.
    auto icon = gift.HasReward() ? Assets::Load<Sprite>(goods.RewardImg()) : activityIcon;
    item.Init(gift.Level, icon, gift.IsNew && mayBeNew, gift.ItemCount, gift.HasReward());
    item.SetFinish(isFinished);
}

// The next gift stands in the middle. Only the last one stands at the end.
LevelRewardProcessBar::Fill LevelRewardProcessBar::Refresh()
{
    bool isFirst = Track::IsFirst(), isLast = Track::IsLast();
    FillSplitItem(*Items[0], isLast ? Kind::OldItem : Kind::PreItem, false, true);
    FillSplitItem(*Items[1], isLast ? Kind::PreItem : Kind::NextItem, !isLast, isLast);
    FillSplitItem(*Items[2], isLast ? Kind::NextItem : Kind::LatterItem, true, false);
    // Before the first gift there is no PreItem, and the data falls back to the first entry. This
    // must follow FillSplitItem, whose Init switches the item on.
    if (isFirst) Items[0]->Owner().SetActive(false);

    int behind = isFirst ? Track::FristStartLevel : Track::GetRewardData(Kind::PreItem).Level;
    int ahead = Track::GetRewardData(Kind::NextItem).Level;
    float from = isFirst ? 0 : PlaceOf(isLast ? 1 : 0), to = PlaceOf(isLast ? 2 : 1);
    auto fillAt = [=](int level) {
        // After winning level 5, behind is 3 and ahead is 7, so the bar goes from 1/4 to 2/4 of
        // the way to the middle item. `ahead` is always greater than `behind` while the track is
        // active, so this never divides by 0.
        return from + (to - from) * static_cast<float>(level - behind) / static_cast<float>(ahead - behind);
    };
    return {fillAt(Track::LastWon() - 1), fillAt(Track::LastWon())};
}

// --- What is seen

void LevelRewardProcessBar::PlayShowAnimation(Fill fill)
{
    constexpr float popTime = 0.5f, fillTime = 1;
    Object& rider = *transformProcessIcon;
    imageProcessBar->SetFillAmount(fill.start);
    Vec3 start = transformStart->LocalPosition();
    rider.SetLocalPosition({XOf(fill.start), start.y, start.z});
    // The scale is 0 before the owner is switched on, so the bar doesn't flash at full size before
    // it pops up.
    Owner().SetLocalScale(0.0f);
    Owner().SetActive(true);
    Sequence show(this);
    show.Append(ScaleTo(Owner(), 1, popTime).Ease(Ease::OutBack));
    show.Append(FillTo(*imageProcessBar, fill.target, fillTime)).Join(LocalMoveXTo(rider, XOf(fill.target), fillTime));
    show.OnComplete(Bind(this, &LevelRewardProcessBar::AfterFinishAnima));
}

void LevelRewardProcessBar::AfterFinishAnima()
{
    auto gift = Track::GetRewardData();
    // Most wins reach no entry, and then the bar is done.
    if (!gift) return End();
    // The same choice as in Refresh: NextItem is in the middle, or at the end when it is the last.
    auto& reached = Items[Track::IsLast() ? 2 : 1];
    reached->DoAcihveAnima().OnComplete(Bind(this, [this, gift] { GetReward(*gift); }));
}

void LevelRewardProcessBar::GetReward(const RewaredData& gift)
{
    if (gift.HasReward())
        Track::Instance().HandOver(gift, Bind(this, &LevelRewardProcessBar::End));
    else
        End();
}

} // namespace NerioGame
