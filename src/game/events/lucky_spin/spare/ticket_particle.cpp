/*
 * Starts a burst of `num` single tickets 0.15 s apart: with 5, the last leaves at 0.72 s.
 */
#include "game/events/lucky_spin/spare/ticket_particle.h"

namespace NerioGame {

REGISTER_TYPE(TicketParticle);

void TicketParticle::Play(int num, float localY)
{
    tickets->bursts.list = {{.time = 0.12f, .count = 1, .cycles = num, .interval = 0.15f}};
    Vec3 place = Owner().LocalPosition();
    Owner().SetLocalPosition({place.x, localY, place.z});
    tickets->Play();
}

} // namespace NerioGame
