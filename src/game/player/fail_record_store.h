#pragma once

#include <string_view>

namespace NerioGame {

// What was begun and has to be finished. A record that is still there at the next start tells that it was cut short.
struct FailRecordStore
{
    static void Load(); // at the start: reports what was cut short, and forgets it
    static void Add(std::string_view name, std::string_view value); // an earlier value stays
    static void Remove(std::string_view name);
    static bool Contains(std::string_view name);
};

} // namespace NerioGame
