#pragma once

#include "game/match3/hud/goals/goal_ui_element.h"

// What leaves the board for a goal travels over it, as a child of the interface, and goes at the latest with the play.
namespace MatchGame::UI {

void PlaceOverBoard(Object& traveller, Vec3 inWorld);

// A copy of the goal's icon without its amount, as large as a cell
Ref<GoalUiElement> MakeTraveller(const Ref<GoalUiElement>& icon, Vec3 inWorld);

} // namespace MatchGame::UI
