#pragma once

#include "engine/animation/animator.h"
#include "engine/core/timer.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_collect_item_task.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What a task gives: one thing, or a chest of several.
class GatherItemRewardCell : public Component
{
    FIELDS(GatherItemRewardCell, Component, rewardImg, bannerImg, rewardTxt, treasure, treasureSG, burstParticle)
public:
    static constexpr float endTime = 0.25f, shrinkTime = 0.3f, enlargeTime = 0.25f; // s

    void SetData(const DRCollectItemTask& task);
    void ShowBurst();
    void Enlarge();
    void Shrink();
    void OpenChest(const Action<>& opened); // then the cell goes; without a chest nothing happens

    bool IsTreasure = false;

private:
    Ref<Image> rewardImg;
    Ref<Object> bannerImg; // behind the amount
    Ref<Text> rewardTxt;
    Ref<CanvasGroup> treasure;
    Ref<Animator> treasureSG;
    Ref<Object> burstParticle;
    TimerHandle burst;
};

} // namespace NerioGame
