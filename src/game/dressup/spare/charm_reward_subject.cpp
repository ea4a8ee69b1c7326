/*
 * Sets the look of one charm level. SetClaimed goes by the reward and by how full the bar is, so
 * SetReward and SetFillAmount have to come before it.
 */
#include "game/dressup/spare/charm_reward_subject.h"

#include "engine/core/text.h"

namespace NerioGame {

REGISTER_TYPE(CharmRewardSubject);

void CharmRewardSubject::SetIsCurLevel(bool isCurrent)
{
    isCurLevel = isCurrent;
    DefaultBG->SetEnabled(!isCurrent);
    CurLevelBG->SetEnabled(isCurrent);
}

void CharmRewardSubject::SetReward(uint32_t amount)
{
    reward = amount;
    RewardText->SetText(std::to_string(amount));
    // An amount above 0 shows nothing by itself; the next SetClaimed decides about button and
    // mark.
    if (amount > 0) return;
    ClaimButton->Owner().SetActive(false);
    ClaimedImage->SetEnabled(false);
}

uint32_t CharmRewardSubject::Level() const
{
    int64_t level = 0;
    ReadNumber(LevelText->GetText(), level);
    return static_cast<uint32_t>(level);
}

void CharmRewardSubject::SetClaimed(bool isClaimed)
{
    if (reward == 0) return;
    ClaimButton->Owner().SetActive(Reach() && !isClaimed);
    ClaimedImage->SetEnabled(isClaimed);
}

} // namespace NerioGame
