#pragma once

#include "engine/animation/skeleton.h"
#include "game/dressup/prefab_pool.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// On a figure that can be dressed.
class MixAndMatchSkinBaseManager : public ActivatablePoolPrefabBase
{
    FIELDS(MixAndMatchSkinBaseManager, ActivatablePoolPrefabBase, characterID)
public:
    int32_t characterID = 1; // the row of the character
    Ref<SkeletonRenderer> skeletonAnimation;

protected:
    void Created() override { skeletonAnimation = Get<SkeletonRenderer>(); }
};

} // namespace NerioGame
