#pragma once

#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "game/framework/prelude.h"

namespace NerioGame {

// A list of texts in one value of the preferences. Texts with a comma or a quote don't come back as they were.
struct PrefsStringList
{
    using List = std::vector<std::string>;

    static List Load(std::string_view key, const List& defaultList = {}); // the default only when nothing was saved
    static std::list<std::string> LoadLinked(std::string_view key, const std::list<std::string>& defaultList = {});
    static void Save(std::string_view key, const List& collection);
    static bool Has(std::string_view key);
};

} // namespace NerioGame
