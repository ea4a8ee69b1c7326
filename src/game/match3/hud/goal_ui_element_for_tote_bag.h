#pragma once

#include "game/framework/prelude.h"

#include "engine/animation/animator.h"

namespace MatchGame::UI {

// The dog that comes out of a tote bag, over the board.
class GoalUiElementForToteBag : public Component
{
    FIELDS(GoalUiElementForToteBag, Component, m_Animation)
public:
    void PlayAnimation(Action<> fly); // it hops out, then flies

    Ref<Animator> m_Animation;
};

} // namespace MatchGame::UI
