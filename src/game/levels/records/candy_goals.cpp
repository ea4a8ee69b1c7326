/*
 * Writes goals as text, both what they ask for and what is left, and decides when a goal for
 * movable blocks is won. Progress is read from the `MatchGameState` passed in, so the same goals
 * give a new text whenever its counts change.
 */
#include "game/levels/records/candy_goals.h"

#include <algorithm>

#include "engine/core/format.h"

namespace MatchGame::Common {

REGISTER_TYPE(CollectCandyGoal);
REGISTER_TYPE(CollectObstacleGoal);
REGISTER_TYPE(CollectElementGoal);
REGISTER_TYPE(CollectCoverGoal);
REGISTER_TYPE(CollectSpecialBlockGoal);
REGISTER_TYPE(CollectCollectableGoal);
REGISTER_TYPE(CollectMovableBlockGoal);
REGISTER_TYPE(DestroyAllCloudGoal);
REGISTER_TYPE(CollectCoinGoal);
REGISTER_TYPE(CollectExtraCoinGoal);
REGISTER_TYPE(CollectExtraDiamondGoal);

static std::string Item(std::string_view name, int number)
{
    return Format("\"{0}\":{1}", name, number);
}

std::string CountedGoal::ToString() const
{
    return Item(KindName(), amount);
}

std::string CountedGoal::GetLeftAmountString(const MatchGameState& state) const
{
    // With 12 asked for, 9 collected leave 3, and 15 collected leave 0 instead of -3.
    return Item(KindName(), std::max(amount - Count(state), 0));
}

int CollectMovableBlockGoal::CompletingCount(const MatchGameState& state) const
{
    MovableBlockType last = blockType;
    // Vase2 and Pearl3 have no next stage, so their counts tell how many went all the way.
    if (last == MovableBlockType::Vase) last = MovableBlockType::Vase2;
    if (last == MovableBlockType::Pearl4) last = MovableBlockType::Pearl3;
    return state.collectedMovableBlocks.Get(last);
}

std::string CollectMovableBlockGoal::GetTypeString() const
{
    return blockType == MovableBlockType::Pearl4 ? "Pearl" : KindName();
}

std::string DroppedGoal::GetLeftAmountString(const MatchGameState& state) const
{
    // There is no target to subtract from, so this is the number collected.
    return Item("coin", state.collectedDroppableBlocks.Get(Kind()));
}

template<class Text> static std::string Join(const CandyGoals& goals, Text textOf)
{
    std::string text;
    // The comma goes before each goal but the first, and no goals give "{}". A null goal would be
    // dereferenced here; the level check refuses levels that hold one.
    for (auto& goal : goals) text += (text.empty() ? "" : ",") + textOf(*goal);
    return "{" + text + "}";
}

std::string GetTileString(const CandyGoals& goals)
{
    return Join(goals, [](const CandyGoal& goal) { return goal.ToString(); });
}

std::string GetTileLeftString(const CandyGoals& goals, const MatchGameState& state)
{
    return Join(goals, [&](const CandyGoal& goal) { return goal.GetLeftAmountString(state); });
}

} // namespace MatchGame::Common
