#pragma once

#include <string>
#include <string_view>

namespace NerioGame {

// What developers told the game to do, each with its time
struct CommandHistoryLog
{
    static void Append(std::string_view command);
    static std::string TimeStamp(); // "24/05/14 11/30/00"
};

} // namespace NerioGame
