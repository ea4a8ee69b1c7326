/*
 * Lays out the goal elements of a level and passes the level's state on to them. The grid places
 * them once and is then switched off, while updates and sums go through whatever elements are
 * found below the group.
 */
#include "game/match3/hud/goals/goal_ui.h"

#include <algorithm>

namespace MatchGame::UI {

REGISTER_TYPE(GoalUi);

static constexpr float untilSettled = 1.5f; // s; from then on elements bounce and are covered without moving others

void GoalUi::SetGoalCount(int count, bool characterIsShown)
{
    auto grid = group->Get<GridGroup>();
    if (!grid) return;
    grid->SetEnabled(true);
    // Beside a character, three goals share a row at 0.9, while four take two columns at 0.75.
    // Alone they stay in one row that shrinks to fit: five cells of 100 in a width of 400 give
    // 0.8, and nothing is enlarged.
    if (characterIsShown) {
        grid->SetColumns(count == 3 ? 3 : 2);
        group->SetLocalScale(count < 3 ? 1 : count == 3 ? 0.9f : 0.75f);
    } else {
        float needed = static_cast<float>(count) * grid->CellSize().x;
        grid->SetColumns(count);
        group->SetLocalScale(std::min(group->Rect()->Width() / std::max(needed, 1.0f), 1.0f));
    }
    Layout::Now(*group->Rect());
    auto settle = Bind(this, &GoalUi::DelayDisableGrid);
    // A second call within 1.5 s would otherwise have its grid switched off early by the first
    // one's timer.
    CancelCalls(settle);
    CallLater(untilSettled, settle);
}

std::vector<GoalUiElement*> GoalUi::Elements() const
{
    return group->GetAllBelow<GoalUiElement>();
}

void GoalUi::UpdateGoals(const MatchGameState& state)
{
    for (GoalUiElement* element : Elements()) element->UpdateGoal(state, true);
}

int GoalUi::GetAllSurplusAmount() const
{
    int sum = 0;
    for (GoalUiElement* element : Elements()) sum += element->GetSurplusAmount();
    return sum;
}

Ref<GoalUiElement> GoalUi::GetGoalUiElement(const Ref<GoalUiElement>& other) const
{
    return other && other->currentCandyGoal ? GetGoalUiElement(*other->currentCandyGoal) : nullptr;
}

} // namespace MatchGame::UI
