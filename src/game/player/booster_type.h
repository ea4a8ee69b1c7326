#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"

namespace MatchGame::Common {

enum class BoosterType : int32_t
{
    Lollipop,
    Bomb,
    Switch,
    ColorBomb,
    MagicWand,
    BoardHorizontalBomb, // from here on: chosen before the level
    BoardVerticalBomb,
    BoardRoundBomb,
    BoardColorBomb,
    Step5, // five moves more
    BoardFlyBomb
};
ENUM_NAMES(BoosterType, Lollipop, Bomb, Switch, ColorBomb, MagicWand, BoardHorizontalBomb, BoardVerticalBomb,
           BoardRoundBomb, BoardColorBomb, Step5, BoardFlyBomb)

} // namespace MatchGame::Common
