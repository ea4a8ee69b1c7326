#include "game/match3/board/match_effect_pool.h"

namespace MatchGame::Common {

REGISTER_TYPE(MatchEffectPool);

void MatchEffectPool::Created()
{
    InScene::Created();
    MakePools(*this, "GameMain/Resources/Prefabs/Board/Effects", AllPools());
}

void MatchEffectPool::Reset()
{
    for (ObjectPool* pool : Owner().GetAllBelow<ObjectPool>(true)) pool->Reset();
}

Ref<ObjectPool> MatchEffectPool::GetCandyExplosionPool(CandyColor color) const
{
    return PickPool({blueCandyExplosion, greenCandyExplosion, orangeCandyExplosion, purpleCandyExplosion,
                     redCandyExplosion, yellowCandyExplosion},
                    color);
}

Ref<ObjectPool> MatchEffectPool::GetStripedCandyExplosionPool(StripeDirection direction) const
{
    return direction == StripeDirection::Horizontal ? horizontalStripedCandyExplosion : verticalStripedCandyExplosion;
}

// Lawn and cotton have effects of their own.
Ref<ObjectPool> MatchEffectPool::GetElementExplosion(ElementType element) const
{
    return PickPool({nullptr, iceExplosion, iceExplosion, iceExplosion}, element);
}

Ref<ObjectPool> MatchEffectPool::GetCoverExplosion(CoverType cover) const
{
    return PickPool({nullptr, vineExplosion, vineExplosion, monsterExplosion, lotionExplosion, adobeExplosion}, cover);
}

Ref<ObjectPool> MatchEffectPool::GetSpecialBlockExplosion(SpecialBlockType block) const
{
    using enum SpecialBlockType;
    switch (block) {
    case Snow: return snow3Explosion;
    case Snow2:
    case Snow3: return snow1Explosion;
    case Cloud: return cloudExplosion;
    case Statue: return statueExplosion1;
    case Statue2: return statueExplosion2;
    case Statue3: return statueExplosion3;
    case WineCooler: return WineBoxFxPool;
    case ToteBag: return ToteBagFxPoolNew;
    case Garland: return garlandFxPool;
    default: return nullptr;
    }
}

Ref<ObjectPool> MatchEffectPool::GetMovableBlockExplosion(MovableBlockType block) const
{
    using enum MovableBlockType;
    switch (block) {
    case MovableSnow: return movableSnowExplosion;
    case Vase: return movableVaseExplosion;
    case Vase2: return movableVase2Explosion;
    case Pearl:
    case Pearl3: return movablePearlExplosion;
    case Pearl2: return movablePearl2Explosion;
    case JewelBoxOpen: return jewelBoxExplosion;
    case Juice1: return Juice1FxPool;
    case Juice2: return Juice2FxPool;
    default: return nullptr;
    }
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
