#pragma once

#include "engine/core/record.h"
#include "engine/core/timer.h"
#include "engine/tween/tween.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

struct UiManagerRecord : engine::Record
{
    float Duration = engine::never; // s
    engine::Action<> TimeOutAction;
    bool ShowDog = false;
};

// Something spins until whatever it stands for is done, or takes too long.
class LoadingUI : public UGuiForm
{
    FIELDS(LoadingUI, UGuiForm, dog, circle, loading)
protected:
    void OnOpen(const engine::Any& userData) override;
    void OnClose(bool isShutdown, const engine::Any& userData) override;

private:
    void OnTimeOut();

    engine::Ref<engine::Object> dog, circle, loading;
    engine::TimerHandle timer;
    engine::Tween m_spin;
    std::shared_ptr<UiManagerRecord> record;
};

} // namespace NerioGame
