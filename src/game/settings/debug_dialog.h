#pragma once

namespace NerioGame {

// Stands for the developers' dialog: it has nothing to say yet.
struct DebugDialog
{
    static constexpr const char* DebugDialogBlockUserGuide = "DebugDialogBlockUserGuide"; // 1: no guide for new players
    static void GainMessage_Static() {}
};

} // namespace NerioGame
