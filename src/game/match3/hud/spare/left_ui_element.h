#pragma once

#include "game/match3/hud/goals/goal_ui_element.h"

namespace MatchGame::UI {

// A goal that says in words how much is left
class LeftUIElement : public GoalUiElement
{
    FIELDS(LeftUIElement, GoalUiElement)
protected:
    std::string GetAmountText(const CandyGoal& goal, int amount) const override;
};

} // namespace MatchGame::UI
