#pragma once

#include "engine/animation/animator.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// The dog that comes out of a tote bag, over the board.
class GoalUiElementForToteBag : public Component
{
    FIELDS(GoalUiElementForToteBag, Component, animator)
public:
    void PlayAnimation(Action<> fly); // it hops out, then flies

    Ref<Animator> animator;
};

} // namespace MatchGame::UI
