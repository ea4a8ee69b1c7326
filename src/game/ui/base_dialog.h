#pragma once

#include "engine/core/routine.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The base of every pop-up: it springs in over what is behind it.
class BaseDialog : public UGuiForm
{
    FIELDS(BaseDialog, UGuiForm, DlgScale, NeedAnimation)
public:
    float DlgScale = 1;    // where the pop-in ends
    Action<> OnOpenAction; // at every opening, before the pop-in
    bool AnimationFinish = false;
    bool NeedAnimation = true;

    bool IsSpringingIn() const { return NeedAnimation && !AnimationFinish; }
    Routine DelayAction(float delay, Action<> action); // the caller starts it

protected:
    void OnOpen(const Any& userData) override;
    virtual void BeforeScaleAnimation(const Any& /*userData*/) {}
    virtual void AfterScaleAnimation(const Any& /*userData*/) {}

private:
    Routine PopIn(Any userData);

    Tween popInTween;
};

} // namespace NerioGame
