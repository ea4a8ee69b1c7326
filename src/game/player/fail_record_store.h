#pragma once

#include <string_view>

namespace NerioGame {

// Notes work that has begun and must be finished. If a note is still there at the next start, the game was closed in
// the middle of it.
struct FailRecordStore
{
    static void Load(); // at the start: reports unfinished work and removes its notes
    static void Add(std::string_view name, std::string_view value); // an earlier value stays
    static void Remove(std::string_view name);
    static bool Contains(std::string_view name);
};

} // namespace NerioGame
