#pragma once

namespace NerioGame {

// Stands for the developers' dialog: it has nothing to say yet.
struct DebugDialog
{
    static void GainMessage_Static() {}
};

} // namespace NerioGame
