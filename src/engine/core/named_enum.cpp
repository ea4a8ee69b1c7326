/*
 * Turns the text of an enumerator list into names with their values.
 */
#include "engine/core/named_enum.h"

#include "engine/core/text.h"

namespace engine {

EnumNames NamesIn(std::string_view enumerators)
{
    std::vector<EnumName> names;
    int64_t next = 0;
    for (std::string_view each : Split(enumerators, ',')) {
        auto parts = Split(each, '=');
        // A number restarts the count: "A, B = 5, C" gives 0, 5 and 6.
        if (parts.size() > 1) ReadNumber(Trim(parts[1]), next);
        names.push_back({Trim(parts[0]), next++});
    }
    return EnumNames(std::move(names));
}

} // namespace engine
