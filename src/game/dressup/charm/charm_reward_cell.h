#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharmReward;

// One level in the list of a character's charm: what it brings, and whether that can be taken, was taken, or is still
// to be reached.
class CharmRewardCell : public Component
{
    FIELDS(CharmRewardCell, Component, bgDefault, bgCurret, initialImage, SkinImage, CoinText, DiamondText, LevelText,
           claimIcon, coinPrefab, diamonPrefab, skinPrefab, progressFab, startFab, ProgressSlider, suo, rewardObj)
    ACTIONS(claimReward)
public:
    // `slideValue`: how far the player is on the way to the next level, 0 to 1; `userlevel`: the last one reached.
    void SetData(Ptr<DRCharmReward> row, bool isActive, int32_t characterId, float slideValue, int userlevel);
    void claimReward() { ClickClaim(reward); }

    Action<Ptr<DRCharmReward>> ClickClaim;

private:
    void ShowReward();
    void ShowState(bool isActive, bool isClaimed);

    Ref<Object> bgDefault, bgCurret; // the latter can be tapped
    Ref<Object> initialImage;        // in place of a number, where everybody begins
    Ref<Image> SkinImage;
    Ref<Text> CoinText, DiamondText, LevelText;
    Ref<Object> claimIcon, coinPrefab, diamonPrefab, skinPrefab, progressFab, startFab;
    Ref<Slider> ProgressSlider; // from the level before
    Ref<Object> suo;            // locked
    Ref<Object> rewardObj;
    Ptr<DRCharmReward> reward;
};

} // namespace NerioGame
