/*
 * Stores a list as one comma-joined text under its key and splits it again on loading. A key that
 * was never saved gives the caller's default, so `Has` is asked before the text is read.
 */
#include "game/services/net/prefs_string_list.h"

#include "engine/io/preferences.h"
#include "game/framework/common/string_utility.h"

namespace NerioGame {

// An empty list and one with an empty text would be the same without it.
static constexpr std::string_view emptyList = "<<this list is empty, and it was saved that way>>";

PrefsStringList::List PrefsStringList::Load(std::string_view key, const List& defaultList)
{
    if (!Has(key)) return defaultList;
    std::string text = Preferences::GetText(key);
    // The marker is compared before splitting; otherwise it would come back as items of the list.
    return text == emptyList ? List() : StringUtility::SplitCommaList(text);
}

std::list<std::string> PrefsStringList::LoadLinked(std::string_view key, const std::list<std::string>& defaultList)
{
    if (!Has(key)) return defaultList;
    std::string text = Preferences::GetText(key);
    // A lone "]" means an empty list here, while `Load` would split it like any other text.
    if (text == "]") return {};
    List items = StringUtility::SplitCommaList(text);
    return {items.begin(), items.end()};
}

void PrefsStringList::Save(std::string_view key, const List& collection)
{
    Preferences::SetText(key, collection.empty() ? std::string(emptyList) : StringUtility::JoinWithComma(collection));
}

bool PrefsStringList::Has(std::string_view key)
{
    return Preferences::Has(key);
}

} // namespace NerioGame
