#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// One step of the season's ladder: what it takes, what it gives, and what of that was taken.
struct CorvelleSeasonGradeReward
{
    int32_t grade = 0;
    int32_t need_crown = 0;      // from the step before
    int32_t total_crown_num = 0; // from the ladder's foot
    std::string box_image;       // of the pass's gift when there are several things in it; empty: none
    std::optional<RewardItem> free_reward, bonus_reward;
    std::vector<RewardItem> pass_rewards;
    bool free_claim = false, bonus_claim = false, pass_claim = false;
};

using SeasonStep = std::shared_ptr<CorvelleSeasonGradeReward>;

} // namespace NerioGame
