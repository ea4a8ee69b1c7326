/*
 * Fills one cell of the charm list from its reward row. SetData keeps the row for the later tap,
 * sets the slider, and leaves the goods to ShowReward and the claim state to ShowState.
 */
#include "game/dressup/charm/charm_reward_cell.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"

namespace NerioGame {

REGISTER_TYPE(CharmRewardCell);

void CharmRewardCell::SetData(Ptr<DRCharmReward> row, bool isActive, int32_t characterId, float slideValue,
                              int userlevel)
{
    // Without a row the cell keeps what it showed before, and a tap still hands out the former
    // reward.
    if (!row) return;
    reward = row;
    int next = userlevel + 1;
    // With userlevel 2, the cells up to level 2 are full, level 3 shows slideValue, capped at 1,
    // and those from level 4 on are empty.
    ProgressSlider->SetValue(row->Level > next ? 0 : row->Level == next ? std::min(slideValue, 1.0f) : 1);
    ShowReward();
    ShowState(isActive, WardrobeManager::Instance().CheckCharmRewardIsHaveGot(characterId, row->Level));
}

void CharmRewardCell::ShowReward()
{
    bool hasPicture = !reward->SpriteName.empty(), isStart = reward->Level == 0;
    if (hasPicture) SkinImage->SetSprite(AssetUtility::LoadSpriteSync(Format("DressUp/{0}", reward->SpriteName)));
    skinPrefab->SetActive(hasPicture);
    coinPrefab->SetActive(reward->Coin > 0);
    diamonPrefab->SetActive(reward->Diamond > 0);
    CoinText->SetText(std::to_string(reward->Coin));
    DiamondText->SetText(std::to_string(reward->Diamond));
    // Levels count from 0 in the table but from 1 on screen, so level 1 reads "2". Level 0 shows
    // initialImage instead of its number.
    LevelText->SetText(std::to_string(reward->Level + 1));
    LevelText->Owner().SetActive(!isStart);
    initialImage->SetActive(isStart);
    startFab->SetActive(isStart);
    progressFab->SetActive(!isStart);
}

void CharmRewardCell::ShowState(bool isActive, bool isClaimed)
{
    // An active cell is either claimable or claimed; one that isn't active shows the lock and its
    // reward, whatever the record says.
    bool canClaim = isActive && !isClaimed;
    bgCurret->SetActive(canClaim);
    bgDefault->SetActive(!canClaim);
    claimIcon->SetActive(isActive && isClaimed);
    rewardObj->SetActive(!isActive || !isClaimed);
    suo->SetActive(!isActive);
}

} // namespace NerioGame
