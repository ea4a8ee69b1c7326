/*
 * Makes the pools for the pieces, covers, elements and borders of the board and finds the right
 * one for a kind. `Created` builds the named pools first and then the lists for special and
 * movable blocks, which come from the records of these kinds. As in `MatchEffectPool`, the lists
 * written out in the getters must follow the numbers of their enums.
 */
#include "game/match3/board/match_tile_pool.h"

namespace MatchGame::Common {

REGISTER_TYPE(MatchTilePool);

void MatchTilePool::Created()
{
    constexpr std::string_view folder = "GameMain/Resources/Prefabs/Board/Pieces";
    // Ten pools are given a number of their own here. They are named by strings, which the
    // compiler doesn't compare with the members, so a pool that is renamed in `POOLS` has to be
    // renamed here as well.
    MakePools(*this, folder, AllPools(),
              {{"redCandyPool", 40},
               {"yellowCandyPool", 40},
               {"greenCandyPool", 40},
               {"blueCandyPool", 40},
               {"purpleCandyPool", 40},
               {"orangeCandyPool", 40},
               {"blankPool", 180},
               {"bgTilePool", 180},
               {"bgTileBoomNewPool", 40},
               {"bgOutlinePool", 80}});
    specialBlocks = PoolsOfKinds(*this, folder, &BlockKind<SpecialBlockType>::piece);
    movableBlocks = PoolsOfKinds(*this, folder, &BlockKind<MovableBlockType>::piece);
}

void MatchTilePool::Reset()
{
    for (ObjectPool* pool : Owner().GetAllBelow<ObjectPool>(true)) pool->Reset();
}

Ref<ObjectPool> MatchTilePool::GetCandyPool(CandyColor color) const
{
    return PickPool({blueCandyPool, greenCandyPool, orangeCandyPool, purpleCandyPool, redCandyPool, yellowCandyPool},
                    color);
}

Ref<ObjectPool> MatchTilePool::GetStripedCandyPool(StripeDirection direction) const
{
    return direction == StripeDirection::Horizontal ? horizontalStripedCandyPool : verticalStripedCandyPool;
}

Ref<ObjectPool> MatchTilePool::GetChangeableCandyPool(CandyColor color) const
{
    // The colours stand in the same order as in `GetCandyPool`, since both are picked by
    // `CandyColor`.
    return PickPool({blueChangeableCandyPool, greenChangeableCandyPool, orangeChangeableCandyPool,
                     purpleChangeableCandyPool, redChangeableCandyPool, yellowChangeableCandyPool},
                    color);
}

Ref<ObjectPool> MatchTilePool::GetSpecialBlockPool(SpecialBlockType type) const
{
    return PickPool(specialBlocks, type);
}

Ref<ObjectPool> MatchTilePool::GetCollectablePool(CollectableType type) const
{
    return PickPool({goldPool}, type);
}

Ref<ObjectPool> MatchTilePool::GetElementPool(ElementType type) const
{
    // The empty first entry keeps the place of the element that has no piece. Each ice has its own
    // pool here: the third entry is `ice2Pool`, where `GetElementExplosion` has the shared
    // `iceExplosion`.
    return PickPool({nullptr, icePool, ice2Pool, ice3Pool, lawnPool, lawn2Pool, cottonPool, floorPool}, type);
}

Ref<ObjectPool> MatchTilePool::GetCoverPool(CoverType type) const
{
    // The places match those in `MatchEffectPool::GetCoverExplosion`, so a new cover has to be
    // added at the same place in both.
    return PickPool({nullptr, vinePool, vine2Pool, monsterPool, lotionPool, adrobePool}, type);
}

Ref<ObjectPool> MatchTilePool::GetMovableBlockPool(MovableBlockType type) const
{
    return PickPool(movableBlocks, type);
}

Ref<ObjectPool> MatchTilePool::GetDroppableBlockPool(DroppableBlockType type) const
{
    return PickPool({coinPool}, type);
}

} // namespace MatchGame::Common
