/*
 * Searches a level's goals and tiles by kind. Types are compared exactly, so a later stage of a
 * block doesn't match its first one.
 */
#include "game/match3/level/candy_level.h"

#include <algorithm>

namespace MatchGame::Common {

std::shared_ptr<CollectMovableBlockGoal> CandyLevel::GetMovableBlockGoal(MovableBlockType type) const
{
    for (auto& goal : goals) {
        auto blocks = std::dynamic_pointer_cast<CollectMovableBlockGoal>(goal);
        if (blocks && blocks->blockType == type) return blocks;
    }
    // Callers must expect null when the level doesn't ask for this block.
    return nullptr;
}

int CandyLevel::GetElementNum(ElementType type) const
{
    return static_cast<int>(
        std::ranges::count_if(tiles, [type](auto& tile) { return tile && tile->elementType == type; }));
}

} // namespace MatchGame::Common
