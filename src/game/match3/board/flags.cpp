/*
 * Answers whether a flag of a list is up, by checking each count above 0 against the list's bits.
 */
#include "game/match3/board/flags.h"

namespace MatchGame::Scenes {

bool Flags::IsAnyUp(FlagList flags) const
{
    for (int i = 0; i < count; ++i) {
        if (m_counts[i] > 0 && flags.Has(static_cast<Flag>(i))) return true;
    }
    return false;
}

} // namespace MatchGame::Scenes
