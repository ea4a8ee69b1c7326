#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A gift on the way of the first levels, at its place on the bar
class LevelRewardSplitItem : public Component
{
    FIELDS(LevelRewardSplitItem, Component, textsLevel, imagesReward, imageNewRedDot, textItemNumber, rewardEffect,
           transformNotFinish, transformFinish)
public:
    void Init(int level, Ptr<Sprite> icon, bool isNew, int count, bool showsCount);
    void SetFinish(bool isFinished);
    float GetX() const { return Owner().LocalPosition().x; }
    Sequence DoAcihveAnima();

private:
    Ref<Text> textsLevel;
    Ref<Image> imagesReward;
    Ref<Object> imageNewRedDot;
    Ref<Text> textItemNumber;
    Ref<Object> rewardEffect;
    Ref<Object> transformNotFinish, transformFinish;
};

} // namespace NerioGame
