#pragma once

#include <string>

#include "engine/animation/skeleton.h"
#include "game/dressup/prefab_pool.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A hair-dryer that works beside somebody, and leaves when her hair is dry.
class DryMachine : public ActivatablePoolPrefabBase
{
    FIELDS(DryMachine, ActivatablePoolPrefabBase, skeletonAnimation)
public:
    Ref<SkeletonRenderer> skeletonAnimation;
    Action<> AnimationCompletion; // of whoever has it now

    void ChangeSkinPath(std::string_view skinPath);

protected:
    void Started() override;

private:
    void OnAnimationComplete(const SkeletonPlayer::Notice& notice);
};

} // namespace NerioGame
