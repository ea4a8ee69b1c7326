#pragma once

#include <string_view>

namespace NerioGame {

class DebugDialog;

// The commands that testers write, such as "addcoin:50" or "fish:3:10".
struct CommandLine
{
    // A missing or wrong number raises, and nothing is done.
    static void Run(std::string_view text, DebugDialog& dialog);
};

} // namespace NerioGame
