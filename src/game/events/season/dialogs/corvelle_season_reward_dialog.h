#pragma once

#include "game/events/season/dialogs/corvelle_season_vip_reward_area.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/common_rewards_dialog.h"

namespace NerioGame {

// Rewards of the season, and below them what the pass would have brought as well.
class CorvelleSeasonRewardDialog : public CommonRewardsDialog
{
    FIELDS(CorvelleSeasonRewardDialog, CommonRewardsDialog, rewards, vipBlock, vipTitle, vipArea)
    ACTIONS(ClickPurchase)
protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    void ShowVipRewards();
    void ClickPurchase();

    Ref<Rectangle> rewards; // move up to make room
    Ref<Object> vipBlock;
    Ref<Text> vipTitle;
    Ref<CorvelleSeasonVipRewardArea> vipArea;
    Vec2 place{0}; // of the rewards when they are alone
    SeasonRewardData data;
};

} // namespace NerioGame
