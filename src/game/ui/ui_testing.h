#pragma once

namespace NerioGame {

// A developers' switch: while it is on, pop-ups that ask the player for something stay away. Whoever opens dialogs that
// nobody has tapped for, such as the home page's, asks it first.
struct UITesting
{
    static bool IsOn();
    static void Set(bool on);
};

} // namespace NerioGame
