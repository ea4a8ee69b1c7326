#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/action.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

struct DRShop;

// How a reward dialog looks; values can be joined.
enum class CommonRewardsOptions
{
    GlowEffect = 2,
    ParticalBg = 4,    // a light behind each reward, when they are two at most
    TrailAnimation = 8 // they fly to their counters at the end
};
constexpr CommonRewardsOptions operator|(CommonRewardsOptions a, CommonRewardsOptions b)
{
    return static_cast<CommonRewardsOptions>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(CommonRewardsOptions options, CommonRewardsOptions one)
{
    return (static_cast<int>(options) & static_cast<int>(one)) != 0;
}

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
    enum class ShowType
    {
        PurchassSuccess,
        Congratulation,
        DailyBonus,
        EmailReward
    };

    std::vector<RewardItem> RewardItems; // what was granted
    Ptr<DRShop> ShopRow;                 // what was bought, if anything: its crystals are listed, too
    Action<> CloseAction;
    ShowType Type = ShowType::PurchassSuccess;
    bool CanFly = true;
    int32_t Owed = 0; // its number in the list of what is owed: paid when the dialog opens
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
