#pragma once

#include <string>
#include <vector>

#include "engine/core/action.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// How a reward dialog looks; values can be joined.
enum class CommonRewardsOptions
{
    GlowEffect = 2,
    ParticalBg = 4,
    TrailAnimation = 8
};

enum class SuccessStyle
{
    PurchassSuccess,
    Congratulation,
    DailyBonus,
    EmailReward
};

enum class FantasyPassType
{
    V1 = 1,
    V2
};

// What the reward dialogs open with
struct CommonRewardsData
{
    std::string TitleStr, SubTitleStr;
    std::vector<RewardItem> ItemDatas;
    CommonRewardsOptions Options = CommonRewardsOptions::GlowEffect;
    Action<> CloseAction;
};

struct PurchaseSuccessData
{
    std::vector<RewardItem> Rewards;
    Action<> CloseCallback;
    SuccessStyle Style = SuccessStyle::PurchassSuccess;
    bool FlyOnExit = true;
};

struct SeasonRewardData
{
    std::string Title, VipTitle, SubText;
    std::vector<OldItemData> ItemDatas, VipItemDatas;
    Action<> CloseAction;
    CommonRewardsOptions Options = CommonRewardsOptions::GlowEffect;
    FantasyPassType passType = FantasyPassType::V1;
};

} // namespace NerioGame
