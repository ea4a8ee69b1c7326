#include "game/ui/base_dialog.h"

#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(BaseDialog); // for dialogs that only tell something

static constexpr int openingSound = 2003;

void BaseDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    BeforeScaleAnimation(userData);
    OnOpenAction();
    if (NeedAnimation) StartRoutine(PopIn(userData));
    SoundExtension::PlaySound(openingSound);
}

// While its pictures are on their way, the dialog is tiny but never gone: so it keeps taps from what lies below, and
// asks for the pictures in its lists, too.
Routine BaseDialog::PopIn(Any userData)
{
    constexpr float smallest = 0.01f;
    popInTween.Kill(); // of an opening that ended before it did
    AnimationFinish = false;
    Owner().SetLocalScale(smallest);
    while (IsComing()) co_await NextFrame(); // nobody would see how it begins
    Sequence popIn(&Owner());
    popIn.Append(ScaleTo(Owner(), DlgScale * 1.08f, 0.2f));
    popIn.Append(ScaleTo(Owner(), DlgScale, 0.1f));
    popIn.OnComplete(Bind(this, [this, userData] {
        AnimationFinish = true;
        Owner().SetLocalScale(DlgScale); // another one if the window has changed meanwhile
        AfterScaleAnimation(userData);
    }));
    popInTween = popIn;
}

Routine BaseDialog::DelayAction(float delay, Action<> action)
{
    co_await Seconds(delay);
    action();
}

} // namespace NerioGame
