/*
 * Shows rewards through CommonRewardsDialog and adds a block with those of the pass, as long as
 * the player doesn't own it. ShowVipRewards runs on opening and again at two events, so the block
 * disappears if the pass is bought while the dialog is open.
 */
#include "game/events/season/dialogs/corvelle_season_reward_dialog.h"

#include "game/data/rows/dr_item.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/event_manager.h"
#include "game/shop/ads/business_manager.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonRewardDialog);

void CorvelleSeasonRewardDialog::OnInit(const Any& userData)
{
    CommonRewardsDialog::OnInit(userData);
    // Read once, before ShowVipRewards first moves the rewards. Positions are later set from this
    // value, so repeated events don't add up the shift of 70.
    place = rewards->Position();
}

void CorvelleSeasonRewardDialog::OnOpen(const Any& userData)
{
    data = userData.As<SeasonRewardData>();
    CommonRewardsData common{data.Title, data.SubText, {}, data.Options, data.CloseAction};
    for (auto& item : data.ItemDatas) {
        // Items without a table row are left out.
        if (auto row = item.DRItem()) common.ItemDatas.push_back({row->Id, row->Name, item.num});
    }
    CommonRewardsDialog::OnOpen(common);
    vipTitle->SetText(data.VipTitle);
    vipArea->Refresh(data.VipItemDatas);
    ShowVipRewards();
    AddEventListener(Constant::Event::VipSubscriptStatusChanged,
                     Bind(this, &CorvelleSeasonRewardDialog::ShowVipRewards));
    AddEventListener(Constant::Event::FantasyPassPurchasedStatusChanged,
                     Bind(this, &CorvelleSeasonRewardDialog::ShowVipRewards));
}

void CorvelleSeasonRewardDialog::ShowVipRewards()
{
    constexpr float room = 70;
    bool isShown = !Season().IsPassPurchased() && !data.VipItemDatas.empty();
    vipBlock->SetActive(isShown);
    rewards->SetPosition(place + Vec2(0, isShown ? room : 0));
}

void CorvelleSeasonRewardDialog::ClickPurchase()
{
    constexpr int32_t fromLadder = 111;
    // No callback is given; the block reacts to the events from OnOpen.
    BusinessManager::Instance().BuyProduct(CorvelleSeasonManager::PurchaseId(), {}, fromLadder);
}

} // namespace NerioGame
