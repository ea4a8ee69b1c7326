/*
 * Unwraps what was bought or won. OnOpen pays what is still owed, then either shows an e-mail
 * reward alone on one large cell or sorts the rewards onto three shelves. Unwrap comes last,
 * because it animates the cells that were filled just before. The shelves and the large cell are
 * reused from one opening to the next, so each path also hides what the other one shows.
 */
#include "game/shop/rewards/purchase_success_dialog.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_shop.h"
#include "game/data/sound_extension.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_items.h"
#include "game/player/owed_proxy.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/effects/pop_in.h"

namespace NerioGame {

REGISTER_TYPE(PurchaseSuccessDialog);

using ItemId = Constant::Item;

void PurchaseSuccessDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    Ref<GridGroup> grids[] = {firstRow, secondRow, thirdRow};
    // Each shelf has its own pool, but all of them copy the same cell.
    for (size_t i = 0; i < rowCount; ++i) rows[i].Init(itemCell, grids[i]->Owner(), true);
    itemCell120->Owner().SetActive(false);
}

void PurchaseSuccessDialog::OnOpen(const Any& userData)
{
    data = userData.As<Data>();
    whenClosed = data.CloseAction;
    Clicked = false;
    bg->takesHits = true;
    // Paid on opening, before anything is shown, so the gift doesn't depend on how or when the
    // player leaves.
    ProxyManager::owedProxy()->Pay(data.Owed);
    panel->SetActive(true);
    valueBar->SetActive(false);
    if (!ShowEndlessLives()) DirectShowReward(RewardsToList());
    ShowTitle();
    BaseDialog::OnOpen(userData);
    Unwrap();
}

void PurchaseSuccessDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    // Not at shutdown, when no further screen should follow.
    if (!isShutdown) GlobalVipDataManager::Instance().CheckShowCrystalGift(true);
}

void PurchaseSuccessDialog::ShowTitle()
{
    PurchsaeIitle->SetActive(data.Type == ShowType::PurchassSuccess);
    EmailImage->SetActive(data.Type == ShowType::EmailReward);
    CommonTitle->SetActive(data.Type == ShowType::Congratulation);
}

// --- The shelves

std::vector<RewardItem> PurchaseSuccessDialog::RewardsToList() const
{
    // A copy, so that the crystals added for display don't end up in the dialog's data. They are
    // listed only for a shop row that brings some, and while the VIP feature is enabled.
    auto rewards = data.RewardItems;
    if (data.ShopRow && data.ShopRow->Crystal > 0 && GlobalVipDataManager::Instance().Enable())
        rewards.push_back({ItemId::Crystal, "", data.ShopRow->Crystal});
    return rewards;
}

// As a reward for an e-mail address, they are shown alone, and large.
bool PurchaseSuccessDialog::ShowEndlessLives()
{
    // The list must hold something, because its first reward supplies the text below. An e-mail
    // reward with an empty list takes the way over the shelves.
    bool isEmail = data.Type == ShowType::EmailReward && !data.RewardItems.empty();
    effectLight->SetActive(isEmail);
    itemCell120->Owner().SetActive(isEmail);
    if (!isEmail) return false;
    constexpr int32_t large = 3;
    for (auto& row : rows) row.ShowCount(0);
    for (auto& grid : {firstRow, secondRow, thirdRow}) grid->Owner().SetActive(false);
    // The picture is that of endless lives whatever the reward's id; only the text comes from the
    // reward. Size 3 is the entry with a side of 120 in the cell's table.
    itemCell120->RefreshUI(
        {data.RewardItems.front().RewardString(), lifeNoConsumeSprite, large, false, RewardItemType::LifeNoConsume});
    return true;
}

// Returns the index of the shelf: 1 for use in a level, 2 for its start, and 0 for all the rest,
// unknown ids included. The limited boosters are tested as a span, so their ids must stay
// together.
static size_t RowOf(int32_t rewardId)
{
    if (IsForUseInLevels(rewardId)) return 1;
    bool isForStart = IsForStartOfLevels(rewardId) ||
                      (rewardId >= ItemId::BoardHorizontalBomb_Limit && rewardId <= ItemId::BoardColorBomb_Limit);
    return isForStart ? 2 : 0;
}

// At most four columns, and so many that all lines are about equally long.
static int ColumnsFor(int count)
{
    // Both divisions round up. Five rewards make 2 lines of 3 columns, filled 3 and 2, instead of
    // 4 and 1; nine make 3 lines of 3. Zero still gives one column, as empty shelves are asked
    // about too.
    int lines = std::max((count + 3) / 4, 1);
    return std::max((count + lines - 1) / lines, 1);
}

// Rewards without a picture aren't shown.
PurchaseSuccessDialog::Shelves PurchaseSuccessDialog::OnShelves(const std::vector<RewardItem>& rewards)
{
    Shelves shelves;
    for (const RewardItem& reward : rewards) {
        auto sprite = Assets::Load<Sprite>(reward.RewardImg());
        if (!sprite) continue;
        size_t row = RowOf(reward.rewardID);
        // Only a single reward glows, and only on the first shelf.
        bool glows = row == 0 && rewards.size() == 1;
        shelves[row].push_back({reward.RewardString(), sprite, 0, glows, GetRewardItemType(reward.rewardID)});
    }
    return shelves;
}

void PurchaseSuccessDialog::DirectShowReward(const std::vector<RewardItem>& rewards)
{
    // These must agree with the cell's own table, where size 0 has a side of 54 and size 2 one of
    // 140; otherwise cells and grid wouldn't match.
    constexpr float side = 54, sideAlone = 140;
    constexpr int32_t large = 2;
    Shelves shelves = OnShelves(rewards);
    // Counts what reached the shelves, not the rewards, since some may have no picture.
    bool isAlone = shelves[0].size() + shelves[1].size() + shelves[2].size() == 1;
    Ref<GridGroup> grids[] = {firstRow, secondRow, thirdRow};
    std::vector<Ref<Object>> shown;
    for (size_t i = 0; i < rowCount; ++i) {
        auto& shelf = shelves[i];
        grids[i]->SetCellSize(Vec2(isAlone ? sideAlone : side));
        grids[i]->SetColumns(ColumnsFor(static_cast<int>(shelf.size())));
        grids[i]->Owner().SetActive(!shelf.empty());
        if (isAlone && !shelf.empty()) shelf.front().CellSize = large;
        rows[i].ShowEach(shelf, [](auto& cell, auto& item) { cell.RefreshUI(item); });
        // Empty shelves are left out, so the room is shared by the filled ones only.
        if (!shelf.empty()) shown.push_back(grids[i]->Owner());
    }
    KillTweens(*verticalContent); // of an opening that ended before it had sprung up
    verticalContent->SetLocalScale(1);
    room->Fit(shown);
}

// Several ids share a type when they leave the screen alike: horizontal and vertical board bombs,
// for example, or both kinds of extra moves. Coins have no case of their own and come out of the
// default, together with any id not named here.
RewardItemType PurchaseSuccessDialog::GetRewardItemType(int32_t rewardId)
{
    switch (rewardId) {
    case ItemId::Live:
    case ItemId::Live_Limit: return RewardItemType::LifeNoConsume;
    case ItemId::Diamond: return RewardItemType::Diamond;
    case ItemId::BottomBarHorizontalBomb: return RewardItemType::HorizontalBomb;
    case ItemId::BottomBarRoundBomb: return RewardItemType::RoundBomb;
    case ItemId::BottomBarVerticalBomb: return RewardItemType::VerticalBomb;
    case ItemId::BottomBarColorBomb: return RewardItemType::ColorBomb;
    case ItemId::MagicWand: return RewardItemType::MagicWand;
    case ItemId::BoardHorizontalBomb:
    case ItemId::BoardVerticalBomb:
    case ItemId::BoardHorizontalBomb_Limit:
    case ItemId::BoardVerticalBomb_Limit: return RewardItemType::BoardHorizontalBomb;
    case ItemId::BoardRoundBomb:
    case ItemId::BoardRoundBomb_Limit: return RewardItemType::BoardRoundBomb;
    case ItemId::BoardColorBomb:
    case ItemId::BoardColorBomb_Limit: return RewardItemType::BoardColorBomb;
    case ItemId::Moves3:
    case ItemId::Moves5: return RewardItemType::Step;
    case ItemId::Crystal: return RewardItemType::Crystal;
    case ItemId::limit_Step5: return RewardItemType::LimitStep5;
    default: return RewardItemType::Coin;
    }
}

// A parcel trembles and springs open; what was in it takes its place, one thing after the other. The button works all
// the while.
void PurchaseSuccessDialog::Unwrap()
{
    // The parcel waits 0.2 s, trembles for 0.35 s and swells for 0.08 s, so it bursts after 0.63
    // s.
    constexpr float trembling = 0.35f, opened = 0.55f;
    constexpr int openingSound = 3014;
    confetti->SetActive(false);
    // Each run leaves the parcel at 1.35 times its size, and one broken off may leave it tilted.
    // Old tweens are stopped first, or they would go on changing the scale and rotation set here.
    KillTweens(*wrapping);
    wrapping->SetActive(true);
    wrapping->SetLocalScale(1.0f);
    wrapping->SetLocalRotation(Quat(1, 0, 0, 0));
    Sequence parcel(wrapping.Get());
    parcel.Wait(0.2f);
    parcel.Append(ShakeRotation(*wrapping, trembling, {{0, 0, 14}, 12, 0, false}));
    parcel.Append(ScaleTo(*wrapping, 1.35f, 0.08f));
    // Bound to the dialog, whose objects it uses when the parcel has burst.
    parcel.Call(Bind(this, [this] {
        wrapping->SetActive(false);
        confetti->SetActive(true);
        SoundExtension::PlaySound(openingSound);
    }));

    // The large cell is in the list even when it is hidden, so one pop-in serves both ways of
    // showing rewards.
    std::vector<Ref<Object>> cells{&itemCell120->Owner()};
    for (auto& row : rows) {
        for (auto& cell : row.Shown()) cells.push_back(cell->Owner());
    }
    PopInOneByOne({verticalContent}, opened);
    PopInOneByOne(cells, opened);
}

} // namespace NerioGame
