#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

// Makes up for a film that promised something and broke the game off: the next start pays what it was about.
struct OopsManage
{
    static void SetOopsKey(std::string_view pm); // the film's unit; it starts now
    static std::string GetOopsKey();
    static void ResetOopsKey();

    static void SetOopsRewardCount(int count); // coins
    static int GetOopsRewardCount();
    static void ResetOopsRewardCount() { SetOopsRewardCount(0); }

    static void Forget(); // it has ended, one way or another
    static bool CanOpenOops();
};

} // namespace NerioGame
