#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Destroys its object some time after it became active.
class AutoKill : public Component
{
    FIELDS(AutoKill, Component, time)
public:
    float time = 2; // s

protected:
    void Activated() override { accTime = 0; }

private:
    void Update() override;

    double accTime = 0;
};

// Tells when the particle system on its object has stopped.
class ParticleAnimationHandle : public Component
{
    FIELDS(ParticleAnimationHandle, Component, ParticlePlayCompletion)
public:
    Action<> ParticlePlayCompletion;

protected:
    void Started() override;
};

// Names another object for whoever looks for it here.
class Collector : public Component
{
    FIELDS(Collector, Component, newPaticle)
public:
    Ref<Object> newPaticle;
};

} // namespace NerioGame
