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

// At the top of an effect's template. Once everything that plays on its tree has come to its end, the effect goes back
// to its pool; without one it is destroyed. Until something has played, it waits.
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
