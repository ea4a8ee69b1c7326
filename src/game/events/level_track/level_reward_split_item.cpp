/*
 * Shows one gift on the bar: level, picture, count and whether it was reached. Init resets what
 * DoAcihveAnima changes, so an item can be filled again for another gift; SetFinish is a separate
 * step after it.
 */
#include "game/events/level_track/level_reward_split_item.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"

namespace NerioGame {

REGISTER_TYPE(LevelRewardSplitItem);

static constexpr int reachedSound = 2004;

void LevelRewardSplitItem::Init(int level, Ptr<Sprite> icon, bool isNew, int count, bool showsCount)
{
    textsLevel->SetText(Format("Lv.{0}", level));
    textItemNumber->SetText(Format("x{0}", count));
    textItemNumber->Owner().SetActive(showsCount);
    imagesReward->SetSprite(icon);
    // A jump that was cut short may have left another scale.
    imagesReward->Owner().SetLocalScale(1.0f);
    rewardEffect->SetActive(false);
    imageNewRedDot->SetActive(isNew);
    Owner().SetActive(true);
}

void LevelRewardSplitItem::SetFinish(bool isFinished)
{
    transformFinish->SetActive(isFinished);
    transformNotFinish->SetActive(!isFinished);
}

Sequence LevelRewardSplitItem::DoAcihveAnima()
{
    Object& gift = imagesReward->Owner();
    rewardEffect->SetActive(true);
    SoundExtension::PlaySound(reachedSound);
    Sequence jump(&gift);
    jump.Append(ScaleTo(gift, 1.6f, 0.2f).Ease(Ease::OutBack)).Append(ScaleTo(gift, 1, 0.2f).Ease(Ease::OutBack));
    // The jump takes 0.4 s and is returned so that the caller can add what follows.
    return jump;
}

} // namespace NerioGame
