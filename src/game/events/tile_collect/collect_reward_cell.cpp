/*
 * Fills one row of the gift list from its table row and the player's present step. SetData
 * switches parts off as well as on, since a pooled cell may have shown another gift before. A tap
 * on a box goes out through `tell`, which the owning dialog binds.
 */
#include "game/events/tile_collect/collect_reward_cell.h"

#include "engine/core/format.h"
#include "game/events/tile_collect/tile_collect_manager.h"

namespace NerioGame {

REGISTER_TYPE(CollectRewardCell);

void CollectRewardCell::SetData(const DRCollectReward& row)
{
    auto& collection = TileCollectManager::Instance();
    level = row.Level;
    bool isFinished = collection.IsFinish(level), isCurrent = collection.GetCurrentStep() == level;

    levelTxt->SetText(std::to_string(level));
    // At step 3, gift 2 takes tint 0, gift 3 tint 1 and gift 4 tint 2.
    badge->SetTint(badgeTints.at(isFinished ? 0 : isCurrent ? 1 : 2));
    progressObj->SetTint(linkTints.at(isFinished ? 0 : 1));
    progressObj->Owner().SetActive(level != TileCollectManager::lastLevel);
    finishState->SetActive(isFinished);
    current->SetActive(isCurrent);
    track->Owner().SetActive(isCurrent);
    progress->SetFillAmount(static_cast<float>(collection.LevelNum()) / static_cast<float>(row.NeedFish));
    progressTxt->SetText(Format("{0}/{1}", collection.LevelNum(), row.NeedFish));
    // Must come before the calls of IsBox below, which answer for the gift last shown.
    gift->Show(level);
    fade->SetAlpha(isFinished ? 0.5f : 1);
    sou->SetActive(gift->IsBox() && !isFinished);
    constexpr float whole = 142, besideMark = 100;
    track->SetSize({gift->IsBox() ? besideMark : whole, track->Height()});
}

void CollectRewardCell::OnClickRewardTips()
{
    if (gift->IsBox()) tell(*this, level);
}

} // namespace NerioGame
