#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"

namespace MatchGame::Common {

// Some names are older than what they stand for.
enum class BoosterType : int32_t
{
    Lollipop, // the rocket that clears a row
    Bomb,
    Switch, // the rocket that clears a column
    ColorBomb,
    MagicWand,           // clears one cell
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
