/*
 * Makes the pools for the board's effects when the component is created and then answers which
 * pool belongs to a colour, direction, element, cover or block. Most getters pass `PickPool` a
 * list whose order stands for the numbers of the enum, so an entry's place decides which effect a
 * kind gets. Special and movable blocks use the two lists that `Created` fills from the records of
 * their kinds.
 */
#include "game/match3/board/match_effect_pool.h"

namespace MatchGame::Common {

REGISTER_TYPE(MatchEffectPool);

void MatchEffectPool::Created()
{
    InScene::Created();
    constexpr std::string_view folder = "GameMain/Resources/Prefabs/Board/Effects";
    MakePools(*this, folder, AllPools());
    // The member pointer chooses which template of a record is used: `burst` here, `piece` for the
    // same kinds in `MatchTilePool`.
    specialBlockExplosions = PoolsOfKinds(*this, folder, &BlockKind<SpecialBlockType>::burst);
    movableBlockExplosions = PoolsOfKinds(*this, folder, &BlockKind<MovableBlockType>::burst);
}

void MatchEffectPool::Reset()
{
    // This goes by the pools found below the owner, not by the names in `POOLS`.
    for (ObjectPool* pool : Owner().GetAllBelow<ObjectPool>(true)) pool->Reset();
}

Ref<ObjectPool> MatchEffectPool::GetCandyExplosionPool(CandyColor color) const
{
    // The order is blue, green, orange, purple, red, yellow, as in the other colour lists of this
    // class. An entry put elsewhere would still compile but show the wrong colour.
    return PickPool({blueCandyExplosion, greenCandyExplosion, orangeCandyExplosion, purpleCandyExplosion,
                     redCandyExplosion, yellowCandyExplosion},
                    color);
}

Ref<ObjectPool> MatchEffectPool::GetStripedCandyExplosionPool(StripeDirection direction) const
{
    // Any direction other than `Horizontal` gets the vertical effect.
    return direction == StripeDirection::Horizontal ? horizontalStripedCandyExplosion : verticalStripedCandyExplosion;
}

// Lawn and cotton have effects of their own.
Ref<ObjectPool> MatchEffectPool::GetElementExplosion(ElementType element) const
{
    // The three ices share one effect. The list ends after them, while the one in
    // `MatchTilePool::GetElementPool` goes on with lawn, lawn2, cotton and floor.
    return PickPool({nullptr, iceExplosion, iceExplosion, iceExplosion}, element);
}

Ref<ObjectPool> MatchEffectPool::GetCoverExplosion(CoverType cover) const
{
    // Both vines share one effect, so `vineExplosion` has to stand twice to keep the later covers
    // in their places.
    return PickPool({nullptr, vineExplosion, vineExplosion, monsterExplosion, lotionExplosion, adobeExplosion}, cover);
}

Ref<ObjectPool> MatchEffectPool::GetSpecialBlockExplosion(SpecialBlockType block) const
{
    return PickPool(specialBlockExplosions, block);
}

Ref<ObjectPool> MatchEffectPool::GetMovableBlockExplosion(MovableBlockType block) const
{
    return PickPool(movableBlockExplosions, block);
}

Ref<ObjectPool> MatchEffectPool::GetDroppableBlockExplosion(DroppableBlockType block) const
{
    return PickPool({coinExplosion}, block);
}

Ref<ObjectPool> MatchEffectPool::GetColorBoxPool(CandyColor color) const
{
    return PickPool({ColorBoxBlueFxPool, ColorBoxGreenFxPool, ColorBoxOrangeFxPool, ColorBoxPurpleFxPool,
                     ColorBoxRedFxPool, ColorBoxYellowFxPool},
                    color);
}

Ref<ObjectPool> MatchEffectPool::GetColorBoxFinalExplosionPool(CandyColor color) const
{
    return PickPool({ColorBoxBlueFinalFxPool, ColorBoxGreenFinalFxPool, ColorBoxOrangeFinalFxPool,
                     ColorBoxPurpleFinalFxPool, ColorBoxRedFinalFxPool, ColorBoxYellowFinalFxPool},
                    color);
}

Ref<ObjectPool> MatchEffectPool::GetWineFxPool(CandyColor color) const
{
    return PickPool(
        {WineBlueFxPool, WineGreenFxPool, WineOrangeFxPool, WinePurpleFxPool, WineRedFxPool, WineYellowFxPool}, color);
}

} // namespace MatchGame::Common
