/*
 * Holds the state of a charm level mostly in its widgets: fill, level text, claimed mark and bar
 * are read back from what is shown. Only the reward and the current-level flag have fields of
 * their own, so these two must be changed through their setters to stay in step with the display.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A level of charm made of single settings. No list uses it: they show a `CharmRewardCell`.
class CharmRewardSubject : public Component
{
    FIELDS(CharmRewardSubject, Component, BottomBarFill, ClaimedImage, DefaultBG, CurLevelBG, ClaimTextID, LevelText,
           RewardText, BottomBarParent, ClaimButton)
public:
    bool IsCurLevel() const { return isCurLevel; }
    void SetIsCurLevel(bool isCurrent);
    bool BottomSubject() const { return !BottomBarParent->IsActive(); } // no bar leads on from it
    void SetBottomSubject(bool isLast) { BottomBarParent->SetActive(!isLast); }
    float FillAmount() const { return BottomBarFill->FillAmount(); }
    void SetFillAmount(float amount) { BottomBarFill->SetFillAmount(amount); }
    // Compared exactly: a bar at 0.999 isn't reached, and SetClaimed then keeps the button hidden.
    bool Reach() const { return FillAmount() == 1; }
    uint32_t Reward() const { return reward; }
    void SetReward(uint32_t amount); // 0: there is nothing to claim
    uint32_t Level() const;
    void SetLevel(uint32_t level) { LevelText->SetText(std::to_string(level)); }
    // False after SetReward(0), which switches the mark off; SetClaimed can't switch it on again
    // until there is a reward.
    bool Claimed() const { return ClaimedImage->IsEnabled(); }
    void SetClaimed(bool isClaimed);

private:
    Ref<Image> BottomBarFill, ClaimedImage, DefaultBG, CurLevelBG;
    std::string ClaimTextID;
    Ref<Text> LevelText, RewardText;
    Ref<Object> BottomBarParent;
    Ref<Button> ClaimButton;
    // Until SetReward gives an amount, SetClaimed does nothing.
    uint32_t reward = 0;
    bool isCurLevel = false;
};

} // namespace NerioGame
