#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace NerioGame {

// Options for a scripted build: what follows the marker as "--key=value" or "--key", which means "true".
struct CommandLineArgsReader
{
    static std::map<std::string, std::string> ReadArgs(std::string_view methodName,
                                                       const std::vector<std::string>& arguments);
};

} // namespace NerioGame
