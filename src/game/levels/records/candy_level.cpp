/*
 * Searches a level's goals and cells for what its rules need, without changing them.
 */
#include "game/levels/records/candy_level.h"

#include <algorithm>

namespace MatchGame::Common {

std::shared_ptr<CollectMovableBlockGoal> CandyLevel::GetMovableBlockGoal(MovableBlockType type) const
{
    for (auto& goal : goals) {
        auto blocks = std::dynamic_pointer_cast<CollectMovableBlockGoal>(goal);
        // The result shares ownership with `goals`, so `AddAmount` on it raises the level's own
        // goal.
        if (blocks && blocks->blockType == type) return blocks;
    }
    return nullptr;
}

int CandyLevel::GetElementNum(ElementType type) const
{
    return static_cast<int>(
        std::ranges::count_if(tiles, [type](auto& tile) { return tile && tile->elementType == type; }));
}

// A perfume joins the closet that begins beside it on the left, above it, or between the two.
int CandyLevel::PerfumeCornerOf(int index) const
{
    auto typeAt = [this](int x, int y) {
        // Without the test, x = -1 would read the last cell of the row above.
        auto* block = x < 0 || y < 0 ? nullptr : dynamic_cast<const SpecialBlockTile*>(tiles[x + y * width].get());
        bool isPerfume = block && block->type == SpecialBlockType::PerfumeCloset;
        return isPerfume ? block->generatorPerfumeType : GeneratorPerfumeType::None;
    };
    int x = index % width, y = index / width;
    if (typeAt(x, y) == GeneratorPerfumeType::None) return -1;
    for (auto [left, up] : {std::pair(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
        // With width 5, index 13 is (3, 2); a corner found at (2, 1) gives 13 - 1 - 5 = 7.
        if (typeAt(x - left, y - up) == GeneratorPerfumeType::LeftTop) return index - left - up * width;
    }
    return -1;
}

} // namespace MatchGame::Common
