#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/text.h"

namespace Common {

// Looks at texts that resemble JSON sign by sign, without building a document. It is more tolerant than a real reader:
// keys and values may do without quotes.
struct JsonSplit
{
    struct IgnoringCase
    {
        using is_transparent = void;
        bool operator()(std::string_view a, std::string_view b) const
        {
            return engine::ToUpper(a) < engine::ToUpper(b);
        }
    };
    using Pairs = std::map<std::string, std::string, IgnoringCase>;

    static bool IsJson(std::string_view json);
    static bool CheckJson(std::string_view json, int32_t& errIndex); // in UTF-16 units; 0 when no sign is wrong

    // The pairs of one object, or of each object of a list. What is nested stays a text.
    static std::vector<Pairs> SplitObjects(std::string_view json);
    // The items of a list; nothing for an empty text. Raises when an item is empty.
    static std::optional<std::vector<std::string>> SplitArrayItems(std::string_view jsonArray);
    static int CountUnescaped(std::string_view item, char c);
};

} // namespace Common
