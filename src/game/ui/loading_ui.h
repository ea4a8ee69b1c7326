#pragma once

#include "engine/core/record.h"
#include "engine/core/timer.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

struct UiManagerRecord : Record
{
    float Duration = never; // s
    Action<> TimeOutAction;
    bool ShowDog = false;
};

// Something spins until whatever it stands for is done, or takes too long.
class LoadingUI : public UGuiForm
{
    FIELDS(LoadingUI, UGuiForm, dog, circle, loading)
protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void OnTimeOut();

    Ref<Object> dog, circle, loading;
    TimerHandle timer;
    Tween spin;
    std::shared_ptr<UiManagerRecord> record;
};

} // namespace NerioGame
