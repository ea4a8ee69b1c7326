#pragma once

#include "game/framework/game_entry.h"

namespace NerioGame {

// Stands for what makes up for adverts during which the game ended: only the coins at stake are remembered yet.
struct OopsManage
{
    static void SetOopsRewardCount(int count) { GameEntry::Setting()->SetInt("Show_Ad_Reward", count); }
};

} // namespace NerioGame
