#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/enum_names.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

enum class VipLevel
{
    Sliver = 1,
    Gold,
    CrownVIP
};
ENUM_NAMES(VipLevel, Sliver, Gold, CrownVIP)

// What a club gives its members. `VipSubscribeSuccessDialog` opens with one.
struct VipLevelData
{
    VipLevel vipLevel = VipLevel::Sliver;
    std::vector<RewardItem> rewards; // every day
    int32_t maxLive = 0;             // more room for lives
    int32_t levelMoves = 0;          // more moves in every level
    int32_t purchaseDiamond = 0;     // once, with the membership
    float coinBonusRate = 0;         // extra share of what a level brings
    float diamondBonusRate = 0;
};

} // namespace NerioGame
