/*
 * Collects the options behind a marker argument into a map. Without the marker the map is empty,
 * and arguments that don't begin with two dashes are passed over.
 */
#include "game/framework/spare/command_line_args_reader.h"

#include <algorithm>

#include "engine/core/error.h"
#include "game/framework/prelude.h"

namespace NerioGame {

std::map<std::string, std::string> CommandLineArgsReader::ReadArgs(std::string_view methodName,
                                                                   const std::vector<std::string>& arguments)
{
    std::map<std::string, std::string> options;
    auto marker = std::ranges::find(arguments, methodName);
    if (marker == arguments.end()) return options;
    for (auto argument = marker + 1; argument != arguments.end(); ++argument) {
        if (!argument->starts_with("--")) continue;
        std::string option = argument->substr(2);
        // Only the first equals sign splits: "--path=a=b" gives `path` the value "a=b", and
        // "--key=" gives an empty value, not "true".
        size_t equals = option.find('=');
        std::string value = equals == option.npos ? "true" : option.substr(equals + 1);
        // `emplace` doesn't overwrite, so its result shows a repeated key.
        if (!options.emplace(option.substr(0, equals), value).second)
            throw Error("the option " + *argument + " is given twice");
    }
    return options;
}

} // namespace NerioGame
