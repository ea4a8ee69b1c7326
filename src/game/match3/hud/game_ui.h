#pragma once

#include "game/match3/hud/goal_ui_element.h"

namespace MatchGame::UI {

// The moods of the mascot
enum class DogState : int32_t
{
    Idle,
    gaoxing, // pleased
    yihuo,   // puzzled
    danxin,  // worried
    kelian   // pleading
};

// The icons of the level's goals, by what counts for them; nothing when nobody asks for it
class GoalUi : public Component
{
    FIELDS(GoalUi, Component)
public:
    Ref<GoalUiElement> GetGoalUiElement(const Ref<Tile>& /*tile*/) const { return nullptr; }
    Ref<GoalUiElement> GetGoalUiElement(ElementType /*type*/) const { return nullptr; }
    Ref<GoalUiElement> GetGoalUiElement(CoverType /*type*/) const { return nullptr; }
    Ref<GoalUiElement> GetGoalUiElement(CollectItemType /*type*/) const { return nullptr; }
    Ref<GoalUiElement> GetGoalUiElement(SpecialBlockType /*type*/) const { return nullptr; }
    Ref<GoalUiElement> GetGoalUiElement(MovableBlockType /*type*/) const { return nullptr; }
    Ref<GoalUiElement> GetExtraDiamondElement() const { return nullptr; }
    bool HasExtraCoinGoal() const { return false; }
};

// What surrounds the board
class GameUi : public Component
{
    FIELDS(GameUi, Component, goalUi)
public:
    void UpdateGoals(const MatchGameState& /*state*/) {}
    void PlayDog(DogState /*state*/) {}
    void ShowEffectMask() {}
    void EffectMaskPlay() {}
    bool IsSettingPageOpen() const { return false; }

    Ref<GoalUi> goalUi;
};

} // namespace MatchGame::UI
