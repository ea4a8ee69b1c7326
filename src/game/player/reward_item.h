#pragma once

#include <cstdint>
#include <string>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRItem;

// So many of an item, as every reward list shows and grants it.
struct RewardItem
{
    FIELDS(RewardItem, void, rewardID, rewardName, rewardNum)

    int32_t rewardID = 0;
    std::string rewardName; // finds the row when no row has the id
    int32_t rewardNum = 0;  // seconds for what is granted for a time

    Ptr<NerioGame::DRItem> DRItem() const;
    int32_t RewardType() const;
    std::string RewardImg() const;
    std::string RewardString() const; // "+50", "x2", "1h30min"
};

} // namespace NerioGame
