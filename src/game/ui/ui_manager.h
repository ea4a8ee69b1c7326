#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/format.h"
#include "engine/core/timer.h"
#include "game/framework/prelude.h"
#include "game/ui/reward_data.h"

namespace NerioGame {

// Short messages, the sign that something loads, and gifts, for features that don't care which screens show them.
struct UIManager
{
    static void Toast(std::string_view toast);
    template<class T> static void Toast(std::string_view toast, const T& argument) // in place of "{0}"
    {
        Toast(Format(toast, argument));
    }

    // Takes all touches until it is closed; it closes by itself after so many seconds of the game.
    static void ShowLoading(bool dog = false, float duraing = never, Action<> timeOutBlock = {});
    static void CloseLoading();
    static bool IsLoading();

    // What the player has won; it was booked before. The last two say whether it waits for other dialogs, and whether
    // it is the next one then.
    static void PopRewards(std::string_view title, std::vector<RewardItem> rewards, Action<> CloseCB = {},
                           std::string_view subTitle = {},
                           CommonRewardsOptions options = CommonRewardsOptions::GlowEffect, bool isEnQueue = true,
                           bool jumpTheQueue = false);
    static void PopRewards(std::string_view title, const std::vector<OldItemData>& rewards, Action<> CloseCB = {},
                           std::string_view subTitle = {},
                           CommonRewardsOptions options = CommonRewardsOptions::GlowEffect, bool isEnQueue = true,
                           bool jumpTheQueue = false);
    static void PopRewards(std::string_view title, const OldItemData& reward, Action<> CloseCB = {},
                           std::string_view subTitle = {},
                           CommonRewardsOptions options = CommonRewardsOptions::GlowEffect);
    static void PopFantasyPassRewards(FantasyPassType type, std::string_view title, std::vector<OldItemData> rewards,
                                      std::string_view vipTitle, std::vector<OldItemData> vipRewards,
                                      Action<> CloseCB = {}, std::string_view subTitle = {},
                                      CommonRewardsOptions options = CommonRewardsOptions::GlowEffect,
                                      bool isEnQueue = true, bool jumpTheQueue = false);
};

} // namespace NerioGame
