/*
 * Ends an effect when its parts fall silent: the parts are gathered once, at creation, and polled
 * after each frame's updates.
 */
#include "engine/core/effect.h"

#include <algorithm>

#include "engine/core/pool.h"

namespace engine {

REGISTER_TYPE(Effect);

void Effect::Created()
{
    for (Component* component : Owner().GetAllBelow<Component>(true)) {
        if (auto* part = CastTo<EffectPart>(*component)) m_parts.emplace_back(part, component);
    }
}

void Effect::LateUpdate()
{
    // A part destroyed meanwhile is a false reference and counts as silent.
    bool isPlaying = std::ranges::any_of(m_parts, [](auto& part) { return part && part->IsPlaying(); });
    if (m_hasPlayed && !isPlaying) return PooledObject::SendHome(Owner());
    m_hasPlayed = isPlaying;
}

} // namespace engine
