#pragma once

#include <vector>

#include "engine/core/fields.h"

namespace engine {

// What plays on its object and may come to an end: particles, an animator, a figure.
class EffectPart
{
public:
    virtual ~EffectPart() = default;
    virtual bool IsPlaying() const = 0;
};

// Stands at the top of an effect's template. Once everything in the tree has stopped playing, the effect returns to its
// pool, or is destroyed if it has none. An effect that hasn't played anything yet stays.
class Effect : public Component
{
    FIELDS(Effect, Component)
protected:
    void Created() override;
    void Activated() override { m_hasPlayed = false; }

private:
    void LateUpdate() override;

    std::vector<Ref<EffectPart>> m_parts;
    bool m_hasPlayed = false;
};

} // namespace engine
