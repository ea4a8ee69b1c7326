#pragma once

namespace NerioGame {

// A developers' switch: while it is on, pop-ups that ask the player for something stay away.
struct UITesting
{
    static bool IsOn();
    static void Set(bool on);
};

} // namespace NerioGame
