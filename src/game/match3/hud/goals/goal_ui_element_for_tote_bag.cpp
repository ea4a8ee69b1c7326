/*
 * Plays the animator's "Out" state and calls the given `fly` 0.35 s later, through a timer.
 */
#include "game/match3/hud/goals/goal_ui_element_for_tote_bag.h"

#include "engine/core/timer.h"

namespace MatchGame::UI {

REGISTER_TYPE(GoalUiElementForToteBag);

void GoalUiElementForToteBag::PlayAnimation(Action<> fly)
{
    constexpr float carriedOut = 0.35f; // s
    animator->Play("Out");
    StartTimer(this, carriedOut, std::move(fly));
}

} // namespace MatchGame::UI
