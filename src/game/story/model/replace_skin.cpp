/*
 * Swaps a skin by one search through the list: with a to b and b to c, a becomes b.
 */
#include "game/story/model/replace_skin.h"

#include <algorithm>

namespace NerioGame {

std::string ReplaceSkin(const std::vector<UndertakeReplaceSkin>& replacements, const std::string& skin)
{
    auto found = std::ranges::find(replacements, skin, &UndertakeReplaceSkin::originSkin);
    return found == replacements.end() ? skin : found->replaceSkin;
}

} // namespace NerioGame
