/*
 * Picks the name to show for a character: the two names in the table are looked up as localized
 * texts, any other CharacDirSysName is returned as it stands.
 */
#include "game/dressup/wardrobe_ui/entrance/character_name.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

#include "game/data/rows/dr_characters.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

std::string CharacterName(Ptr<DRCharacters> character)
{
    using Known = std::pair<std::string_view, std::string_view>; // with the key of the text
    static constexpr std::array known = {Known("Mila", "92800"), Known("Juna", "92801")};
    if (!character) return "";
    // Compares whole names, with upper and lower case told apart.
    auto found = std::ranges::find(known, character->CharacDirSysName, &Known::first);
    return found == known.end() ? character->CharacDirSysName : GameEntry::Localization()->Get(found->second);
}

} // namespace NerioGame
