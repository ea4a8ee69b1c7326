#pragma once

#include "game/levels/records/candy_types.h"
#include "game/match3/board/named_pools.h"

namespace MatchGame::Common {

// One pool for each kind of thing that the board shows. A pool makes copies of the template that is named like it
// ("Board/Pieces/snow" for `snowPool`); a kind without a template has no pool. New obstacles need no name here: their
// records name the templates.
class MatchTilePool : public Component
{
    FIELDS(MatchTilePool, Component)
public:
    Ref<ObjectPool> GetCandyPool(CandyColor color) const;
    Ref<ObjectPool> GetStripedCandyPool(StripeDirection direction) const;
    Ref<ObjectPool> GetChangeableCandyPool(CandyColor color) const;
    Ref<ObjectPool> GetSpecialBlockPool(SpecialBlockType type) const; // the three shoe boxes share one
    Ref<ObjectPool> GetCollectablePool(CollectableType type) const;
    Ref<ObjectPool> GetElementPool(ElementType type) const;
    Ref<ObjectPool> GetCoverPool(CoverType type) const;
    Ref<ObjectPool> GetMovableBlockPool(MovableBlockType type) const;
    Ref<ObjectPool> GetDroppableBlockPool(DroppableBlockType type) const;
    Ref<ObjectPool> GetTeleportPool(TeleportType) const { return teleportFromPool; }
    Ref<ObjectPool> GetCurtainPool() const { return curtainPool; }
    void Reset(); // everything goes back

    POOLS(horizontalStripedCandyPool, verticalStripedCandyPool, wrappedCandyPool, yellowCandyPool, redCandyPool,
          purpleCandyPool, orangeCandyPool, greenCandyPool, blueCandyPool, colorBombCandyPool,
          bottomBarColorBombCandyPool, snowPool, snow2Pool, snow3Pool, cloudPool, unbreakablePool, unbreakableHolePool,
          SpawnShoeBoxPool, statuePool, statue2Pool, statue3Pool, curtainPool, vinePool, vine2Pool, monsterPool,
          lotionPool, adrobePool, icePool, ice2Pool, ice3Pool, floorPool, coinPool, teleportFromPool, collectorPool,
          goldPool, movableSnowPool, vasePool, vase2Pool, pearlPool, pearl2Pool, pearl3Pool, bgTilePool, bgOutlinePool,
          topBorderPool, bottomBorderPool, leftBorderPool, rightBorderPool, suggestedMatchPool, collectItemHintPool,
          cameraPool, cloudCreaterPool, perfumePool, perfumeClosetPool, boneCansPool, cupboardTilePool, cupboardPool,
          lawnPool, lawn2Pool, garlandSmallPool, garlandBigPool, cushionPool, cushion2Pool, cottonPool, safeBoxPool,
          safeBoxTilePool, phonographPool, musicalNotePool, icePillarSmallPool, icePillarBigPool, jewelBoxClose,
          jewelBoxOpen, colorBoxPool, colorBox2Pool, colorBox3Pool, bushPool, bushTilePool, juice1Pool, juice2Pool,
          toteBagPool, wineCoolerPool, wineCoolerTilePool, plushtoyBoxPool, plushtoyBoxTilePool, pearlBoxPool,
          pearlBoxTilePool, blankPool, flyCandyPool, bgTileBoomNewPool, blueChangeableCandyPool,
          greenChangeableCandyPool, orangeChangeableCandyPool, purpleChangeableCandyPool, redChangeableCandyPool,
          yellowChangeableCandyPool)

protected:
    void Created() override;

private:
    std::vector<Ref<ObjectPool>> specialBlocks, movableBlocks; // by their numbers
};

} // namespace MatchGame::Common
