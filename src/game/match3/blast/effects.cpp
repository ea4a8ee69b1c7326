/*
 * Holds back the blast of a booster until its animation is ready for it: the bomb by a timer, the
 * wand by a routine that also gives the object back at the end.
 */
#include "game/match3/blast/effects.h"

#include "engine/render/particle_system.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(BombExplosion);
REGISTER_TYPE(MagicWandExplosion);
REGISTER_TYPE(ColorBombExplosion);
REGISTER_TYPE(CombinationAni);

void BombExplosion::Play(Action<> explosionAction)
{
    CallLater(0.8f, Bind(this, [explosionAction] {
                  Tile::scene().PlaySound("CandyWrap");
                  explosionAction();
              }));
}

void MagicWandExplosion::Play(Action<> explosionAction)
{
    // Wave leaves the effect on, so a reused wand must hide it first.
    effect->SetActive(false);
    StartRoutine(Wave(std::move(explosionAction)));
}

Routine MagicWandExplosion::Wave(Action<> explosionAction)
{
    wand->SetActive(true);
    co_await Seconds(0.76);
    Tile::scene().PlaySound("mofabang");
    effect->SetActive(true);
    for (ParticleSystem* particles : effect->GetAllBelow<ParticleSystem>()) particles->Play(false);
    explosionAction();
    // The blast comes at 0.76 s, the shake at 0.81 s, the return at 2 s.
    co_await Seconds(0.05);
    Tile::scene().BuzzRootObject(0.7f);
    co_await Seconds(1.19);
    wand->SetActive(false);
    GiveBack(*this);
}

} // namespace MatchGame::Common
