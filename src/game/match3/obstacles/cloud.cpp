/*
 * Plays the puffs with which clouds spread, and notes on the board when a cloud is destroyed. Both
 * classes turn the particle system's parent towards the chosen side and report back through done
 * once the particles have run their time.
 */
#include "game/match3/obstacles/cloud.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Cloud);
REGISTER_TYPE(CloudCreater);

static float AngleOf(CloudCreaterDirectionType side)
{
    switch (side) {
    case CloudCreaterDirectionType::Up: return 90;
    case CloudCreaterDirectionType::Down: return 270;
    case CloudCreaterDirectionType::Left: return 180;
    // The angles run counter-clockwise, so 0 points right.
    default: return 0;
    }
}

static void Puff(ParticleSystem& puffs, CloudCreaterDirectionType side)
{
    puffs.Owner().Parent()->SetLocalAngles({0, 0, AngleOf(side)});
    puffs.Play();
}

void Cloud::PlayAnimation(CloudCreaterDirectionType side, Action<> done)
{
    Puff(*ParticleSystems, side);
    scene().DelayAction(ParticleSystems->duration, done);
}

void Cloud::DestroyBlockInternal(const Hit& hit)
{
    SpecialBlock::DestroyBlockInternal(hit);
    Board& board = scene();
    board.SetFlag(Flag::CloudHasExploded, true);
    // Stops the clouds from growing after a move that destroyed one.
    board.CanExpendCloud = false;
    board.PlaySound("Cloud");
}

void CloudCreater::UpdateLayerOrder()
{
    SpecialBlock::UpdateLayerOrder();
    // Lower y is drawn further in front: 13 at y 0, 5 at y 8.
    for (auto& part : {headImg, neckImg}) part->SetOrder(13 - y);
}

void CloudCreater::PlayAnimation(CloudCreaterDirectionType side, Action<> done)
{
    constexpr float pumpSeconds = 0.35f;
    animator->SetTrigger("Play");
    DelayAction(pumpSeconds, Bind(this, [this, side] { Puff(*ParticleSystems, side); }));
    // Counts the pumping, too: with particles of 1 s done runs after 1.35 s.
    scene().DelayAction(pumpSeconds + ParticleSystems->duration, done);
}

} // namespace MatchGame::Common
