#pragma once

#include "engine/ui/layout_group.h"
#include "game/match3/hud/goals/goal_ui_element.h"

namespace MatchGame::UI {

// The goals of a level in a row, and which of them something counts for
class GoalUi : public Component
{
    FIELDS(GoalUi, Component, group)
public:
    void SetGoalCount(int count, bool characterIsShown); // somebody beside them takes up room
    void UpdateGoals(const MatchGameState& state);
    int GetAllSurplusAmount() const; // still missing of all goals together
    std::vector<GoalUiElement*> Elements() const;

    // By the kind of what is collected, a piece, or another element; nothing when no goal asks for it
    template<class Sought> Ref<GoalUiElement> GetGoalUiElement(const Sought& sought) const
    {
        return Find([&](const GoalUiElement& element) { return element.IsTargetGoal(sought); });
    }
    Ref<GoalUiElement> GetGoalUiElement(const Ref<GoalUiElement>& other) const;
    Ref<GoalUiElement> GetCollectCoinGoalUiElement() const { return FindKind<CollectCoinGoal>(); }
    Ref<GoalUiElement> GetExtraCoinElement() const { return FindKind<CollectExtraCoinGoal>(); }
    Ref<GoalUiElement> GetExtraDiamondElement() const { return FindKind<CollectExtraDiamondGoal>(); }
    bool HasExtraCoinGoal() const { return static_cast<bool>(GetExtraCoinElement()); }
    bool HasExtraDiamondGoal() const { return static_cast<bool>(GetExtraDiamondElement()); }

    Ref<Object> group;

private:
    template<class Condition> Ref<GoalUiElement> Find(Condition holds) const
    {
        for (int i = 0; i < group->ChildCount(); ++i) {
            auto element = group->Child(i)->IsActive() ? group->Child(i)->Get<GoalUiElement>() : nullptr;
            if (element && holds(*element)) return element;
        }
        return nullptr;
    }
    template<class Goal> Ref<GoalUiElement> FindKind() const
    {
        return Find([](auto& element) { return dynamic_cast<Goal*>(element.currentCandyGoal.get()) != nullptr; });
    }
    void DelayDisableGrid() { group->Get<GridGroup>()->SetEnabled(false); }
};

} // namespace MatchGame::UI
