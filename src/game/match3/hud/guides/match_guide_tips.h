#pragma once

#include "engine/animation/animator.h"
#include "engine/ui/text.h"
#include "game/match3/board/board.h"
#include "game/match3/hud/guides/guide_data.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "game/ui/widgets/masks/window_glow.h"

namespace MatchGame::UI {

class GoalUiElement;

// One step of a guide over the level: the screen is dark but for what it speaks of, and a hand shows where to tap. Of a
// group only the piece to tap is fully lit: no other one answers.
class MatchGuideTips : public Component
{
    FIELDS(MatchGuideTips, Component, multiRect, shade, answering, glow, empty4Raycast, contentObj, dialogTrans,
           guideText, skipBtnObj, continueBtnObj, fingerAnimator)
    ACTIONS(OnClickContinue, OnClickSkip)
public:
    void SetData(const GuideStepData& step);
    void ShowWait(); // nothing is seen, and nothing can be touched
    bool IsWaiting() const { return empty4Raycast->IsActiveItself(); }
    void OnClickContinue();
    void OnClickSkip();
    void FollowBoard(); // when the window has changed

private:
    Routine Reveal();
    std::vector<Ref<GoalUiElement>> LitGoals() const;
    Box WindowOf(int cell) const; // as `MultiRect` takes it
    Box WindowOf(const GoalUiElement& goal) const;
    void CutHoles();
    void ShowText();
    void PlaceText();
    void PlaceHand();
    Vec2 PlaceOf(Vec3 world) const;

    Ref<MultiRect> multiRect; // all that is lit
    Ref<MultiRect> shade, answering;
    Ref<WindowGlow> glow; // around what answers
    Ref<Object> empty4Raycast, contentObj, skipBtnObj, continueBtnObj;
    Ref<Rectangle> dialogTrans;
    Ref<Text> guideText;
    Ref<Animator> fingerAnimator;
    GuideStepData stepData;
};

} // namespace MatchGame::UI
