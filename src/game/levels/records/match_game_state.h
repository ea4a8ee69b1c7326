#pragma once

#include "engine/core/ordered_map.h"
#include "engine/core/tracked.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::Common {

inline constexpr int MaxExtraDiaomd = 20; // extra diamonds of one level

// What the player has collected in this level. Every kind has an entry from the start.
class MatchGameState : public Tracked
{
public:
    void Reset();

    void AddCandy(CandyColor color) { ++collectedCandies[color]; }
    void AddObstacle(CollectItemType type) { ++collectedObstacle[type]; }
    void AddElement(ElementType type) { ++collectedElements[type]; }
    void AddCover(CoverType type) { ++collectedCovers[type]; }
    void AddCollectable(CollectableType type) { ++collectedCollectables[type]; }
    void AddDroppableBlock(DroppableBlockType type) { ++collectedDroppableBlocks[type]; }
    void AddSpecialBlock(SpecialBlockType type) { ++collectedSpecialBlocks[type]; }
    void AddMovableBlock(MovableBlockType type) { ++collectedMovableBlocks[type]; }
    void AddExtraCoinCount(int count) { collectedDroppableBlocks[DroppableBlockType::Coin] += count; }
    void AddExtraDiamondCount(int count); // up to the level's cap; what is there never falls

    template<class Kind> using Counts = OrderedMap<Kind, int>;
    Counts<CoverType> collectedCovers;
    Counts<CollectItemType> collectedObstacle;
    Counts<ElementType> collectedElements;
    Counts<MovableBlockType> collectedMovableBlocks;
    Counts<DroppableBlockType> collectedDroppableBlocks;
    Counts<SpecialBlockType> collectedSpecialBlocks;
    Counts<CollectableType> collectedCollectables;
    Counts<CandyColor> collectedCandies;
    bool destroyedAllClouds = false;
    bool consumeAllMoves = false;
};

} // namespace MatchGame::Common
