#pragma once

#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The sparkles of the home room: each plays where something new has been put up. Any of them may be missing.
class HouseParticleManager : public Component
{
    FIELDS(HouseParticleManager, Component, BotanyParticle, CarpetParticle, ChairParticle, FloorParticle, LampParticle,
           PaintingParticle, PendantParticle, TableParticle, WallParticle, EndParticle)
    ACTIONS(PlayParticle, PlayEndParticle)
public:
    void PlayParticle(int32_t sectionType, int32_t skinType); // `ChangeSectionType` and a slot of that section
    void PlayEndParticle();

    Ref<ParticleSystem> BotanyParticle, CarpetParticle, ChairParticle, FloorParticle, LampParticle, PaintingParticle,
        PendantParticle, TableParticle, WallParticle, EndParticle;
};

} // namespace NerioGame
