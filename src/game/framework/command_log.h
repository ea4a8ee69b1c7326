#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace NerioGame {

// A developer's log on the device: what was earned and spent, and commands that were run.
struct CommandLog
{
    static constexpr int mostEntries = 1000; // then the oldest go

    static void Append(std::string_view message);
    static void AppendCommand(std::string_view command);
    static std::vector<std::string> GetEntries(); // one empty text when there is none
    static void Clear();
    static std::string TimeStamp();
};

} // namespace NerioGame
