#pragma once

#include "engine/ui/text.h"
#include "game/match3/hud/buy_booster_button.h"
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

// What surrounds the board: goals, moves, the mascot, boosters. The level tells it what to show.
class GameUi : public Component
{
    FIELDS(GameUi, Component, goalUi, movesAmountText, levelHeadlineText, goalTitleText, click2QuitAwardingText)
public:
    using Boosters = std::vector<Common::BoosterType>;

    // --- The top bar
    void SetGoals(const std::vector<std::shared_ptr<CandyGoal>>& /*goals*/, int /*levelNumber*/, bool /*animate*/,
                  float /*seconds*/, Action<> /*done*/)
    {
    }
    void UpdateGoals(const MatchGameState& /*state*/) {}
    void UpdateTopbar(int /*levelNumber*/) {} // its colours tell how hard the level is
    void ShowLeftMoveEffect(bool /*show*/) {}
    void PlayDog(DogState /*state*/) {}
    bool IsSettingPageOpen() const { return false; }

    // --- The bottom bar
    void UpdateBottomBarPos() {}
    void ControlBottomBtnEnable(bool /*enable*/) {}
    void RefreshBoosterButtons() {} // their counts
    void RefreshBoosterButtonsEffect(bool /*shine*/) {}
    void ShowBoosterDescription(const Ref<IBuyBoosterButton>& /*button*/) {} // of the armed one
    void HideBoosterDescription() {}
    void ShowBallon() {}
    void DismissBallon() {}

    // --- What flies in. `done` always comes.
    void ShowAnimation(const Boosters& /*boosters*/, int /*addedMoves*/, bool /*darkens*/, Action<> done,
                       bool /*withStep5Icon*/)
    {
        done();
    }
    void ShowAnimation(const Boosters& /*boosters*/, Action<> done, float /*beginScale*/ = -1) { done(); } // to buttons
    void ShowConsecutiveSuccessRewardEffect() {}
    void ShowAddSliverAnim() {}
    void OpenTipsObj() {} // five moves are left
    void StopTipsObj() {}
    void ShowEffectMask() {}
    void EffectMaskPlay() {}

    Ref<GoalUi> goalUi;
    Ref<Text> movesAmountText, levelHeadlineText, goalTitleText;
    Ref<Object> click2QuitAwardingText;
};

} // namespace MatchGame::UI
