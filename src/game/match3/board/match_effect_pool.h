/*
 * Declares the component that owns the effect pools of the board. The pools come in two groups:
 * those named in `POOLS`, which are members that can be used directly, and those of special and
 * movable blocks, which are kept in lists and reached through a getter. `Created` sets up both, so
 * the getters have something to give only after it has run. The getters change nothing; they turn
 * a kind into its pool, and a caller must be ready to get nothing back.
 */
#pragma once

#include "game/framework/in_scene.h"
#include "game/levels/records/candy_types.h"
#include "game/match3/board/named_pools.h"

namespace MatchGame::Common {

// One pool for each effect of the board, by the name of its template ("Board/Effects/snow3" for `snow3Explosion`).
// Nothing is the answer for kinds without an effect.
class MatchEffectPool : public InScene<MatchEffectPool>
{
    FIELDS(MatchEffectPool, Component)
public:
    Ref<ObjectPool> GetCandyExplosionPool(CandyColor color) const;
    Ref<ObjectPool> GetStripedCandyExplosionPool(StripeDirection direction) const;
    // Different kinds may get the same pool: all three ices lead to `iceExplosion`.
    Ref<ObjectPool> GetElementExplosion(ElementType element) const;
    Ref<ObjectPool> GetCoverExplosion(CoverType cover) const;
    // This and the getter for movable blocks read lists built from the records, so a new block of
    // these kinds needs no new case in them.
    Ref<ObjectPool> GetSpecialBlockExplosion(SpecialBlockType block) const;
    Ref<ObjectPool> GetMovableBlockExplosion(MovableBlockType block) const;
    Ref<ObjectPool> GetDroppableBlockExplosion(DroppableBlockType block) const;
    Ref<ObjectPool> GetColorBoxPool(CandyColor color) const;
    Ref<ObjectPool> GetColorBoxFinalExplosionPool(CandyColor color) const;
    Ref<ObjectPool> GetWineFxPool(CandyColor color) const;
    void Reset();

    // The order of the names here doesn't matter to the getters, which write out their own lists:
    // `ColorBoxRedFxPool` comes before the blue one here but is the fifth entry in
    // `GetColorBoxPool`. A further colour or cover therefore needs both a name here and an entry
    // at the right place in its getter. Names that no getter returns, such as `cloudExplosion` or
    // `mergePool`, are reached as members. Since a name also leads to its template, renaming a
    // pool means renaming the template too.
    POOLS(blueCandyExplosion, greenCandyExplosion, orangeCandyExplosion, purpleCandyExplosion, redCandyExplosion,
          yellowCandyExplosion, horizontalStripedCandyExplosion, verticalStripedCandyExplosion, wrappedCandyExplosion,
          twowrappedCandyExplosionNew, twowrappedCandyExplosionEffect, colorBombExplosion, colorBombLightingExplosion,
          twocolorBombLightingExplosionNew, twocolorBombExplosionNew, twocolorBombAnimExplosionNew,
          colorBombLightingAperture, colorBombTileExplosion, iceExplosion, vineExplosion, monsterExplosion,
          lotionExplosion, adobeExplosion, bottomBarHorizontalBombExplosion, bottomBarVerticalBombExplosion,
          snowExplosion, snow1Explosion, snow3Explosion, cloudExplosion, collectableExplosion, statueExplosion,
          statueExplosion1, statueExplosion2, statueExplosion3, movableSnowExplosion, movableVaseExplosion,
          movableVase2Explosion, movablePearlExplosion, movablePearl2Explosion, jewelBoxExplosion, changeableParticles,
          complimentTextPool, SpecialCandySpawnPool, coinExplosion, magicWandExplosion, coinReachGoal,
          FailBoosterAnimationObjPool, FailBoosterParticlePool, PerfumeRedExplosionPool, PerfumeBlueExplosionPool,
          PerfumeGreenExplosionPool, PerfumeYellowExplosionPool, PerfumeOrangeExplosionPool, PerfumePurpleExplosionPool,
          PerfumeClosetExplosionPool, ColorBoxRedFxPool, ColorBoxBlueFxPool, ColorBoxGreenFxPool, ColorBoxYellowFxPool,
          ColorBoxOrangeFxPool, ColorBoxPurpleFxPool, ColorBoxRedFinalFxPool, ColorBoxBlueFinalFxPool,
          ColorBoxGreenFinalFxPool, ColorBoxYellowFinalFxPool, ColorBoxOrangeFinalFxPool, ColorBoxPurpleFinalFxPool,
          CameraFlashPool, BoneCansOpenPool, CurtainExplosionPool, plateBreakPool, cupboardBreakPool,
          cupboardDoorBreakPool, bushBubblePool, lawnSpreadPool, lawn2FxPool, lawnFxPool, LipstickPool,
          icePillarBreakPool, StepChangeBoosterFxPool, garlandFxPool, garlandHeadFxPool, movableCushion1Explosion,
          movableCushion2Explosion, cottonSpread, cottonExplosion, safeBox1Explosion, safeBox2Explosion,
          safeBox3Explosion, safeBox4Explosion, safeBox5Explosion, musicalNoteExplosion, musicalNoteTrail,
          plushtoy1Explosion, plushtoy2Explosion, plushtoy3Explosion, plushtoy4Explosion, pearlbox1Explosion,
          pearlbox2Explosion, pearlbox3Explosion, pearlbox4Explosion, ToteBagFxPoolNew, Juice1FxPool, Juice2FxPool,
          WineBlueFxPool, WineYellowFxPool, WineRedFxPool, WineGreenFxPool, WineOrangeFxPool, WinePurpleFxPool,
          WineBoxFxPool, flyMovementPool, flyExplosionPool, flyReachPool, NormalCandySpawnBoosterBgFxPool,
          NormalCandySpawnBoosterExplosionFxPool, animPool, animUpdownPool, mergePool, mergeBombPool,
          bottomBarHorizontalBombExplosionSpine, BottomBombBoosterExplosion, collectItemHintPool)

protected:
    void Created() override;

private:
    // Filled in `Created` from the `burst` of each record and only read afterwards. The place in
    // the list is the number of the kind, so entries must not be left out or sorted.
    std::vector<Ref<ObjectPool>> specialBlockExplosions, movableBlockExplosions; // by their numbers
};

} // namespace MatchGame::Common
