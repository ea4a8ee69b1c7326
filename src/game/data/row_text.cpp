/*
 * Chooses between a row's own text and a dictionary lookup; key 0 is looked up too.
 */
#include "game/data/row_text.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

std::string RowText(const std::string& text, int32_t key)
{
    return key == -1 ? text : GameEntry::Localization()->Get(std::to_string(key));
}

} // namespace NerioGame
