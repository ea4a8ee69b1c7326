#pragma once

#include <memory>

#include "engine/ui/image.h"
#include "game/match3/board/board.h"

// The goal bar as the board knows it: what it shows is still to come.
namespace MatchGame::UI {

using namespace MatchGame::Common;

// One goal of the goal bar
class GoalUiElement : public Component
{
    FIELDS(GoalUiElement, Component, image, mask)
public:
    void SetCurrentCandyGoal(std::shared_ptr<CandyGoal> goal) { currentCandyGoal = std::move(goal); }
    void HideAmount() {}
    void Bounce() {}
    void PlayParticle() {}
    void ReadyForReachGoal(MatchEffectPool& /*fxPool*/, const Ref<Tile>& /*tile*/) {}
    void ReachGoal(Vec3 /*at*/) {}

    bool isCompleted = false;
    bool showCompleteStick = true;
    Ref<Image> image;
    Ref<Object> mask, particle;
    std::shared_ptr<CandyGoal> currentCandyGoal;
};

} // namespace MatchGame::UI
