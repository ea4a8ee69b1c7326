/*
 * Translates between names and values by searching the list from the front, so the first of
 * several equal entries wins.
 */
#include "engine/core/enum_names.h"

#include <algorithm>

#include "engine/core/text.h"

namespace engine {

std::optional<int64_t> EnumNames::Read(std::string_view text) const
{
    int64_t value = 0;
    if (ReadNumber(Trim(text), value)) return value;
    for (std::string_view part : Split(text, ',')) {
        auto found = std::ranges::find(m_names, Trim(part), &EnumName::name);
        if (found == m_names.end()) return std::nullopt;
        // Values are combined bit by bit: names for 1 and 4 give 5.
        value |= found->value;
    }
    return value;
}

std::string EnumNames::Write(int64_t value) const
{
    auto found = std::ranges::find(m_names, value, &EnumName::value);
    return found == m_names.end() ? std::to_string(value) : std::string(found->name);
}

} // namespace engine
