/*
 * Decides whether something collected counts for a given goal. The overloads by kind cast the goal
 * to the class that collects that kind and compare the value inside; a goal of another class
 * simply doesn't match. A piece is first identified by its class, its stage is translated into
 * what goals ask for, and then the overloads by kind decide. Two goals are compared by handing
 * what the second one collects to the same overloads, so the special cases for thick ice and
 * clouds live in one place.
 */
#include "game/match3/hud/goals/goal_matching.h"

#include "game/match3/pieces/block.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::UI {

// --- By kind

bool IsTargetGoal(const CandyGoal& goal, CandyColor color)
{
    auto* candies = dynamic_cast<const CollectCandyGoal*>(&goal);
    return candies && candies->candyType == color;
}

bool IsTargetGoal(const CandyGoal& goal, CollectItemType item)
{
    auto* items = dynamic_cast<const CollectObstacleGoal*>(&goal);
    return items && items->obstacleType == item;
}

bool IsTargetGoal(const CandyGoal& goal, ElementType element)
{
    auto* elements = dynamic_cast<const CollectElementGoal*>(&goal);
    if (!elements) return false;
    // This works one way: Ice3 counts for a goal of Ice, but plain Ice doesn't count for a goal of
    // Ice3.
    bool isThickIce = element == ElementType::Ice2 || element == ElementType::Ice3;
    return elements->elementType == element || (isThickIce && elements->elementType == ElementType::Ice);
}

bool IsTargetGoal(const CandyGoal& goal, CoverType cover)
{
    auto* covers = dynamic_cast<const CollectCoverGoal*>(&goal);
    return covers && covers->coverType == cover;
}

bool IsTargetGoal(const CandyGoal& goal, SpecialBlockType block)
{
    // Clouds have two kinds of goal: one that wants them all destroyed and has no block type to
    // compare, and the ordinary one for special blocks.
    if (block == SpecialBlockType::Cloud && dynamic_cast<const DestroyAllCloudGoal*>(&goal)) return true;
    auto* blocks = dynamic_cast<const CollectSpecialBlockGoal*>(&goal);
    return blocks && blocks->specialBlockType == block;
}

bool IsTargetGoal(const CandyGoal& goal, CollectableType type)
{
    auto* collectables = dynamic_cast<const CollectCollectableGoal*>(&goal);
    return collectables && collectables->collectableType == type;
}

bool IsTargetGoal(const CandyGoal& goal, MovableBlockType block)
{
    auto* blocks = dynamic_cast<const CollectMovableBlockGoal*>(&goal);
    return blocks && blocks->blockType == block;
}

// --- A piece. Only the last stage of vases and pearls counts.

static bool Counts(const CandyGoal& goal, SpecialBlockType block)
{
    // Snow2 and Snow3 count for a goal of Snow as well as for one that names them exactly.
    bool isThickSnow = block == SpecialBlockType::Snow2 || block == SpecialBlockType::Snow3;
    return IsTargetGoal(goal, block) || (isThickSnow && IsTargetGoal(goal, SpecialBlockType::Snow));
}

// Translates stages before comparing. A Vase that leaves counts for nothing, not even for a goal
// of Vase; Vase2 then counts for it, so one vase isn't counted twice. Likewise Pearl3 satisfies a
// goal of Pearl4. Jewel boxes, open or closed, count for the jewel goal, which is an obstacle goal
// and not one for movable blocks.
static bool Counts(const CandyGoal& goal, MovableBlockType block)
{
    using enum MovableBlockType;
    if (block == Vase) return false;
    if (block == Vase2) return IsTargetGoal(goal, Vase) || IsTargetGoal(goal, Vase2);
    if (block == Pearl3) return IsTargetGoal(goal, Pearl4) || IsTargetGoal(goal, Pearl3);
    if (block == JewelBoxClose || block == JewelBoxOpen) return IsTargetGoal(goal, CollectItemType::Jewel);
    return IsTargetGoal(goal, block);
}

bool IsTargetGoal(const CandyGoal& goal, const Ref<Tile>& tile)
{
    // The first class that fits settles the answer. A candy that can't be matched in a row or
    // column counts for no goal, whatever its colour.
    if (auto candy = As<Candy>(tile)) return candy->CanHorizontalOrVerticalMatch() && IsTargetGoal(goal, candy->color);
    if (auto block = As<SpecialBlock>(tile)) return Counts(goal, block->type);
    if (auto block = As<MovableBlock>(tile)) return Counts(goal, block->type);
    if (auto collectable = As<Collectable>(tile)) return IsTargetGoal(goal, collectable->type);
    // Of the droppable blocks just coins are recognised here, and they count for both kinds of
    // coin goal.
    bool countsCoins = dynamic_cast<const CollectCoinGoal*>(&goal) || dynamic_cast<const CollectExtraCoinGoal*>(&goal);
    auto dropped = As<DroppableBlock>(tile);
    return countsCoins && dropped && dropped->type == DroppableBlockType::Coin;
}

// --- Another goal

bool IsTargetGoal(const CandyGoal& goal, const CandyGoal& other)
{
    // Without this, a goal for Cloud blocks would match one to destroy all clouds, because the
    // overload for blocks accepts both.
    if (typeid(goal) != typeid(other)) return false;
    if (auto* of = dynamic_cast<const CollectCandyGoal*>(&other)) return IsTargetGoal(goal, of->candyType);
    if (auto* of = dynamic_cast<const CollectObstacleGoal*>(&other)) return IsTargetGoal(goal, of->obstacleType);
    if (auto* of = dynamic_cast<const CollectElementGoal*>(&other)) return IsTargetGoal(goal, of->elementType);
    if (auto* of = dynamic_cast<const CollectCoverGoal*>(&other)) return IsTargetGoal(goal, of->coverType);
    if (auto* of = dynamic_cast<const CollectSpecialBlockGoal*>(&other))
        return IsTargetGoal(goal, of->specialBlockType);
    if (auto* of = dynamic_cast<const CollectCollectableGoal*>(&other)) return IsTargetGoal(goal, of->collectableType);
    if (auto* of = dynamic_cast<const CollectMovableBlockGoal*>(&other)) return IsTargetGoal(goal, of->blockType);
    // Equal classes are enough for cloud goals, which hold nothing to compare. Goals of a class
    // not handled above, such as the coin goals, don't match even their own kind.
    return dynamic_cast<const DestroyAllCloudGoal*>(&other) != nullptr;
}

} // namespace MatchGame::UI
