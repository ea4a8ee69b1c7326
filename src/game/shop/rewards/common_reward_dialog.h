#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/constant.h"
#include "game/framework/prelude.h"
#include "game/player/item_manager.h"

namespace NerioGame {

// Stands for the screen that shows a reward: it is there at once.
struct CommonRewardDialog
{
    static void ShowDialog(int32_t diamondNum, int32_t coinNum, std::string_view source, Action<> closeAction = {},
                           bool /*jumpTheQueue*/ = false)
    {
        using Item = Constant::Item;
        for (auto [item, count] : {std::pair{Item::Diamond, diamondNum}, std::pair{Item::Coin, coinNum}}) {
            if (count > 0) ItemManager::Instance().GetReward(RewardItem{item, "", count}, source, true);
        }
        closeAction();
    }
};

} // namespace NerioGame
