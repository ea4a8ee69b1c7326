#pragma once

namespace NerioGame {

// Under which numbers boosters are reported. Those that lie on the board from the start have numbers of their own.
struct AnalyticsBoosterCodes
{
    static constexpr int MagicWand = 1;
    static constexpr int Bomb = 2;
    static constexpr int ColorBomb = 4;
    static constexpr int Step5 = 5;
    static constexpr int Lollipop = 6;
    static constexpr int Switch = 7;
    static constexpr int BoardHorizontalBomb = 10;
    static constexpr int BoardVerticalBomb = 11;
    static constexpr int BoardRoundBomb = 12;
    static constexpr int BoardColorBomb = 13;
    static constexpr int BoardFlyBomb = 16;
};

} // namespace NerioGame
