#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "engine/tween/tween.h"
#include "game/events/tile_collect/collect_gift.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// How far it is to the next gift of the tile collection. After a won level it fills, and hands over what it passes.
class CollectProgressBar : public Component
{
    FIELDS(CollectProgressBar, Component, rewardObj, nextRewardObj, progressBar, text, goldFish, levelText,
           collectStartEffect, collectMoveEffect)
public:
    void Refresh();
    void ShowMax(); // what the level would earn
    // Takes in what a level has brought. `done` comes once, whatever is shown.
    void PlayAnim(int collected, Action<> done);

protected:
    void Activated() override { Refresh(); }

private:
    struct Gain
    {
        int first, last; // gifts; none when the first comes after the last
        std::vector<RewardItem> rewards;
        int32_t debt = 0;
    };
    static Gain TakeIn(int collected);

    void ShowStep(int level); // from its beginning
    void SetProgress(float number);
    Routine ShowGain(Gain gain, Action<> done);
    Tween CountTo(int number);
    void HandOver(const Gain& gain);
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
