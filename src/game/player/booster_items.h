#pragma once

#include "game/framework/constant.h"

namespace NerioGame {

// The two kinds of boosters that are counted, by their item
constexpr bool IsForUseInLevels(int item)
{
    return item >= Constant::Item::BottomBarHorizontalBomb && item <= Constant::Item::MagicWand;
}
constexpr bool IsForStartOfLevels(int item)
{
    return item >= Constant::Item::BoardHorizontalBomb && item <= Constant::Item::BoardColorBomb;
}

} // namespace NerioGame
