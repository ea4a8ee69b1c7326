#pragma once

#include <string>

#include "engine/core/action.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

// What its dialog opens with
struct OopsRewardDialogData
{
    Action<> OnCloseAction;
};

// Stands for what makes up for adverts during which the game ended: only the coins at stake are remembered yet.
struct OopsManage
{
    static bool CanOpenOops() { return false; }
    static std::string GetOopsKey() { return {}; } // the advert's place
    static void ResetOopsKey() {}
    static int GetOopsRewardCount() { return GameEntry::Setting()->GetInt("Show_Ad_Reward"); }
    static void SetOopsRewardCount(int count) { GameEntry::Setting()->SetInt("Show_Ad_Reward", count); }
};

} // namespace NerioGame
