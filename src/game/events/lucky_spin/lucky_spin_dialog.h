#pragma once

namespace NerioGame {

// Stands for the dialog of the lucky spin: it never opens yet.
struct LuckySpinDialog
{
    static void WhenEntryHome() {}
};

} // namespace NerioGame
