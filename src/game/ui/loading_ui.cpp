/*
 * Shows a dog or a circle and a spinning picture until the form closes or its timer runs out.
 * Without a record from the opener, the defaults apply: the circle, and a duration of never.
 */
#include "game/ui/loading_ui.h"

#include "engine/tween/tweens.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(LoadingUI);

static constexpr float turnTime = 5;

void LoadingUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    record = userData.Or(std::make_shared<UiManagerRecord>());
    dog->SetActive(record->ShowDog);
    circle->SetActive(!record->ShowDog);
    timer = StartTimer(this, record->Duration, Bind(this, &LoadingUI::OnTimeOut));
    loading->SetLocalAngles(Vec3(0));
    spin = RotateTo(*loading, {0, 0, -360}, turnTime, RotateMode::WorldAxes).Ease(Ease::Linear).Loops(-1);
}

void LoadingUI::OnTimeOut()
{
    Close();
    record->TimeOutAction();
}

void LoadingUI::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    // Otherwise TimeOutAction could still run after an early close, and the endless spin would go
    // on.
    timer.Cancel();
    spin.Kill();
}

} // namespace NerioGame
