#include "game/match3/board/match_tile_pool.h"

namespace MatchGame::Common {

REGISTER_TYPE(MatchTilePool);

void MatchTilePool::Created()
{
    MakePools(*this, "GameMain/Resources/Prefabs/Board/Pieces", AllPools(),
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
    return PickPool({blueChangeableCandyPool, greenChangeableCandyPool, orangeChangeableCandyPool,
                     purpleChangeableCandyPool, redChangeableCandyPool, yellowChangeableCandyPool},
                    color);
}

Ref<ObjectPool> MatchTilePool::GetSpecialBlockPool(SpecialBlockType type) const
{
    return PickPool({snowPool,         snow2Pool,           snow3Pool,
                     cloudPool,        unbreakablePool,     unbreakableHolePool,
                     SpawnShoeBoxPool, SpawnShoeBoxPool,    SpawnShoeBoxPool,
                     cloudCreaterPool, cameraPool,          perfumePool,
                     statuePool,       statue2Pool,         statue3Pool,
                     boneCansPool,     cupboardTilePool,    icePillarSmallPool,
                     colorBoxPool,     colorBox2Pool,       colorBox3Pool,
                     bushTilePool,     phonographPool,      safeBoxTilePool,
                     garlandSmallPool, toteBagPool,         wineCoolerTilePool,
                     nullptr,          plushtoyBoxTilePool, pearlBoxTilePool},
                    type);
}

Ref<ObjectPool> MatchTilePool::GetCollectablePool(CollectableType type) const
{
    return PickPool({goldPool}, type);
}

Ref<ObjectPool> MatchTilePool::GetElementPool(ElementType type) const
{
    return PickPool({nullptr, icePool, ice2Pool, ice3Pool, lawnPool, lawn2Pool, cottonPool, floorPool}, type);
}

Ref<ObjectPool> MatchTilePool::GetCoverPool(CoverType type) const
{
    return PickPool({nullptr, vinePool, vine2Pool, monsterPool, lotionPool, adrobePool}, type);
}

Ref<ObjectPool> MatchTilePool::GetMovableBlockPool(MovableBlockType type) const
{
    return PickPool({movableSnowPool, vasePool, vase2Pool, pearlPool, pearl2Pool, pearl3Pool, nullptr, jewelBoxClose,
                     jewelBoxOpen, musicalNotePool, cushionPool, cushion2Pool, juice1Pool, juice2Pool},
                    type);
}

Ref<ObjectPool> MatchTilePool::GetDroppableBlockPool(DroppableBlockType type) const
{
    return PickPool({coinPool}, type);
}

} // namespace MatchGame::Common
