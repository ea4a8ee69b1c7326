#pragma once

#include "engine/render/particle_system.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Grows over a candy beside it after each move that has destroyed none.
class Cloud : public SpecialBlock
{
    FIELDS(Cloud, SpecialBlock, ParticleSystems)
public:
    void DestroyBlockInternal(const Hit& hit) override;
    bool FliesToGoal() const override { return false; }
    void PlayAnimation(CloudCreaterDirectionType side, Action<> done); // puffs towards it

    Ref<ParticleSystem> ParticleSystems;
};

// Makes clouds beside it and can't be destroyed.
class CloudCreater : public SpecialBlock
{
    FIELDS(CloudCreater, SpecialBlock, headImg, neckImg, ParticleSystems)
public:
    void InitSubSprite() override {}
    void UpdateLayerOrder() override;
    bool ExtraDestroyLimit(const Hit&) override { return false; }
    bool FeelsBlasts() const override { return false; }
    void PlayAnimation(CloudCreaterDirectionType side, Action<> done); // pumps, then puffs

    Ref<SpriteRenderer> headImg, neckImg; // above its body
    Ref<ParticleSystem> ParticleSystems;
};

} // namespace MatchGame::Common
