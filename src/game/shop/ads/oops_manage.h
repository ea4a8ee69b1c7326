#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

// If the game dies during a film that promised coins, the next start pays them.
struct OopsManage
{
    static void SetOopsKey(std::string_view pm); // a film of this unit starts now
    static std::string GetOopsKey();
    static void ResetOopsKey();

    static void SetOopsRewardCount(int count); // coins
    static int GetOopsRewardCount();
    static void ResetOopsRewardCount() { SetOopsRewardCount(0); }

    static void Forget(); // the film has ended, with or without a reward
    static bool CanOpenOops();
};

} // namespace NerioGame
