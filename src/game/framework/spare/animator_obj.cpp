/*
 * Enables the animator for one state and disables it again in EndAnim, before the stored callback
 * runs.
 */
#include "game/framework/spare/animator_obj.h"

namespace NerioGame {

REGISTER_TYPE(AnimatorObj);

void AnimatorObj::StartAnim(std::string_view anim, Action<> newEndAction)
{
    endAction = std::move(newEndAction);
    animator->SetEnabled(true);
    animator->Play(anim);
}

void AnimatorObj::EndAnim()
{
    animator->SetEnabled(false);
    endAction();
}

} // namespace NerioGame
