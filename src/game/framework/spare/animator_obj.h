#pragma once

#include "engine/animation/animator.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Plays one state of an animator, which then says that it has come to its end.
class AnimatorObj : public Component
{
    FIELDS(AnimatorObj, Component, animName, animator)
    ACTIONS(EndAnim)
public:
    void StartAnim(std::string_view anim, Action<> endAction);
    void StartAnim(Action<> endAction = {}) { StartAnim(animName, std::move(endAction)); }
    void EndAnim();

    std::string animName;
    Ref<Animator> animator;

private:
    Action<> endAction;
};

} // namespace NerioGame
