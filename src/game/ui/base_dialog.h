#pragma once

#include "engine/core/routine.h"
#include "engine/tween/tween.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The base of every pop-up: it springs in over what is behind it.
class BaseDialog : public UGuiForm
{
    FIELDS(BaseDialog, UGuiForm, DlgScale, NeedAnimation)
public:
    float DlgScale = 1;            // where the pop-in ends
    engine::Action<> OnOpenAction; // at every opening, before the pop-in
    bool AnimationFinish = false;
    bool NeedAnimation = true;

    engine::Routine DelayAction(float delay, engine::Action<> action); // the caller starts it

protected:
    void OnOpen(const engine::Any& userData) override;
    virtual void BeforeScaleAnimation(const engine::Any& /*userData*/) {}
    virtual void AfterScaleAnimation(const engine::Any& /*userData*/) {}

private:
    void PopIn(const engine::Any& userData);

    engine::Tween m_popIn;
};

} // namespace NerioGame
