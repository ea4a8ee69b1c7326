/*
 * Counts frame time until AutoKill destroys its object, and passes the end of a particle system on
 * to ParticlePlayCompletion.
 */
#include "game/ui/widgets/tween/effect_components.h"

#include "engine/core/clock.h"
#include "engine/render/particle_system.h"

namespace NerioGame {

REGISTER_TYPE(AutoKill);
REGISTER_TYPE(ParticleAnimationHandle);
REGISTER_TYPE(Collector);

void AutoKill::Update()
{
    accTime += Clock::Delta();
    if (accTime >= time - dueEarly) Owner().Destroy();
}

void ParticleAnimationHandle::Started()
{
    // The action is read when the particles end, so it may be set after Started.
    Get<ParticleSystem>()->onDone = Bind(this, [this] { ParticlePlayCompletion(); });
}

} // namespace NerioGame
