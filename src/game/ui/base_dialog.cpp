#include "game/ui/base_dialog.h"

#include "engine/render/drawables.h"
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

Routine BaseDialog::PopIn(Any userData)
{
    popInTween.Kill(); // of an opening that ended before it did
    AnimationFinish = false;
    Owner().SetLocalScale(0.0f);
    while (Drawables::Get().IsComing(*m_CachedCanvas)) co_await NextFrame(); // nobody would see how it begins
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
