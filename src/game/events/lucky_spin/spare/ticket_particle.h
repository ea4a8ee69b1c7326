#pragma once

#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "game/framework/in_scene.h"

namespace NerioGame {

// Tickets that fly up one after the other
class TicketParticle : public InScene<TicketParticle, Stays::Last>
{
    FIELDS(TicketParticle, Component, tickets)
public:
    void Play(int num, float localY); // from that height

protected:
    void Started() override { tickets->Stop(); }

private:
    Ref<ParticleSystem> tickets;
};

} // namespace NerioGame
