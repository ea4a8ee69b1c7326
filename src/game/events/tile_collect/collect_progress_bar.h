#pragma once

#include "engine/core/routine.h"
#include "engine/tween/tween.h"
#include "game/events/tile_collect/collect_gain.h"
#include "game/events/tile_collect/collect_gift.h"

namespace NerioGame {

// How far it is to the next gift of the tile collection. After a won level it fills, and hands over what it passes.
class CollectProgressBar : public Component
{
    FIELDS(CollectProgressBar, Component, rewardObj, nextRewardObj, progressBar, text, goldFish, levelText,
           collectStartEffect, collectMoveEffect)
public:
    void Refresh();
    void ShowMax(); // what the level would earn
    void ShowBefore(const CollectGain& gain);
    void PlayAnim(CollectGain gain, Action<> done); // from there on. `done` comes once, whatever is shown.

protected:
    void Activated() override { Refresh(); }

private:
    void ShowStep(int level); // from its beginning
    void SetProgress(float number);
    Routine ShowGain(CollectGain gain, Action<> done);
    Tween CountTo(int number);
    void HandOver(const CollectGain& gain);
    Tween RewardAni(int level);
    Tween NextRewardAni(int level);

    Ref<CollectGift> rewardObj, nextRewardObj;
    Ref<Image> progressBar;
    Ref<Text> text;
    Ref<Image> goldFish; // what is collected
    Ref<Text> levelText;
    Ref<Object> collectStartEffect, collectMoveEffect;

    float shownNum = 0;
    int levelNeedNum = 1;
    bool isHandingOver = false;
};

} // namespace NerioGame
