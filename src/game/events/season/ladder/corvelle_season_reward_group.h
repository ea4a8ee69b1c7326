#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/season/ladder/corvelle_season_reward.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One step of the season's ladder: its number on the line, a gift on either side. Below the grade that the player has
// reached hangs a curtain with a lock, over what comes next.
class CorvelleSeasonRewardGroup : public Component
{
    FIELDS(CorvelleSeasonRewardGroup, Component, FreeCell, VipCell, curtains, leftCurtain, rightCurtain, lock, badge,
           gradeText, crown, progressLine, currentParticle)
    ACTIONS(ClickBadge)
public:
    static constexpr float height = 104, curtainHeight = 33;

    void Refresh(const SeasonStep& step, int32_t shownGrade);
    Tween OpenLock();
    void CloseLock();

    Ref<CorvelleSeasonReward> FreeCell, VipCell;

private:
    void ClickBadge();
    void ShowCurtains(bool show);

    Ref<Object> curtains, leftCurtain, rightCurtain; // drawn from the sides
    Ref<Object> lock, currentParticle;
    Ref<Image> badge;
    Ref<Text> gradeText;
    Ref<Object> crown; // in place of the number on the lowest step
    Ref<Rectangle> progressLine;
    bool isAhead = false;
};

} // namespace NerioGame
