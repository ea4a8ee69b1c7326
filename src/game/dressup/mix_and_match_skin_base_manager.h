#pragma once

#include "engine/animation/skeleton.h"
#include "game/dressup/prefab_pool.h"

namespace NerioGame {

// On a figure that can be dressed.
class MixAndMatchSkinBaseManager : public ActivatablePoolPrefabBase
{
    FIELDS(MixAndMatchSkinBaseManager, ActivatablePoolPrefabBase, characterID)
public:
    int32_t characterID = 1; // the row of the character
    engine::Ref<engine::SkeletonRenderer> skeletonAnimation;

protected:
    void Created() override { skeletonAnimation = Get<engine::SkeletonRenderer>(); }
};

} // namespace NerioGame
