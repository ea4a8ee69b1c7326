/*
 * Writes an amount with commas first, then swaps each for the localized separator; 1234567 has two
 * to swap.
 */
#include "game/framework/amount_text.h"

#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

std::string AmountText(int32_t amount)
{
    return engine::Replace(engine::Format("{0:###,##0}", amount), ",", GameEntry::Localization()->Get("91906"));
}

} // namespace NerioGame
