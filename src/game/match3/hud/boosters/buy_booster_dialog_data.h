#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace MatchGame::UI {

enum class OpenBuyBoosterDialogSource : int32_t
{
    LevelGoal,
    Balloon,
    CandyGameBoard
};

// What the dialog that sells boosters opens with
struct BuyBoosterDialogData
{
    int levelNum = 0;
    Action<std::string_view> successAction; // "ad" or "diamond"
    BoosterType boosterType = BoosterType::Lollipop;
    OpenBuyBoosterDialogSource OpenFrom = OpenBuyBoosterDialogSource::LevelGoal;
    int BoosterCount = 1;
};

} // namespace MatchGame::UI
