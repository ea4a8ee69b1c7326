#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/events/season/corvelle_season_grade_reward.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"

namespace NerioGame {

// One gift of the season's ladder: that for everybody, or that for owners of the pass.
class CorvelleSeasonReward : public Component
{
    FIELDS(CorvelleSeasonReward, Component, m_Free, gift, item, box, claimedMark, lock, claimButton, bonusArea,
           bonusButton, bonusItem, vipGlow)
    ACTIONS(ClickCell, ClickClaim, ClickBonus)
public:
    // What is to be said about a gift that was tapped: its things when there are several, words, and where it lies
    using Tell = Action<const std::vector<RewardItem>&, const std::string&, const CorvelleSeasonReward&>;

    void Refresh(const SeasonStep& ofStep, int32_t shownGrade);
    bool IsFree() const { return m_Free; }
    int32_t Grade() const { return step->grade; }

    static void TakeBonus(const SeasonStep& step); // its advert was seen

    Tell tell;
    bool CanHandleClick = true;

private:
    void RefreshFree();
    void RefreshPass();
    void ShowGift(const RewardItem& reward);
    bool IsReached() const { return m_globalGrade >= step->grade; }

    void ClickCell();
    void ClickClaim();
    void ClickBonus();
    void ClickFree();
    void ClickPass();
    void TakeFree();
    void TakePass();
    void EndFirstGuide() const;

    bool m_Free = true;
    Ref<CanvasGroup> gift;      // stands in the middle, or beside what can be done with it
    Ref<CanvasGroup> bonusArea; // the gift for an advert
    Ref<RewardItemCellV1> item, bonusItem;
    Ref<Image> box;
    Ref<Object> claimedMark, lock, vipGlow;
    Ref<Button> claimButton, bonusButton;

    SeasonStep step;
    int32_t m_globalGrade = 0; // as far as the ladder shows the player
};

} // namespace NerioGame
