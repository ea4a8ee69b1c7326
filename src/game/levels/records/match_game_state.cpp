/*
 * Starts a level's tally with a zero for each named kind and caps the diamonds that are added in
 * bulk.
 */
#include "game/levels/records/match_game_state.h"

#include <algorithm>

namespace MatchGame::Common {

template<class Kind> static void Zero(OrderedMap<Kind, int>& counts)
{
    counts.Clear();
    for (const EnumName& each : NamesOf<Kind>().All()) counts[static_cast<Kind>(each.value)] = 0;
}

void MatchGameState::Reset()
{
    Zero(collectedCandies);
    Zero(collectedObstacle);
    Zero(collectedElements);
    Zero(collectedCovers);
    Zero(collectedSpecialBlocks);
    Zero(collectedCollectables);
    Zero(collectedMovableBlocks);
    Zero(collectedDroppableBlocks);
    destroyedAllClouds = consumeAllMoves = false;
}

// The cap limits only what this call adds: 15 and 10 more give 20, while 23 reached through
// `AddDroppableBlock` stay 23.
void MatchGameState::AddExtraDiamondCount(int count)
{
    int& diamonds = collectedDroppableBlocks[DroppableBlockType::Diamond];
    diamonds = std::max(diamonds, std::min(diamonds + count, MaxExtraDiaomd));
}

} // namespace MatchGame::Common
