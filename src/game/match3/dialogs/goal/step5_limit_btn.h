#pragma once

#include "engine/core/timer.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Counts down how long every level still begins with five moves more. It hides itself at the end.
class Step5LimitBtn : public Component
{
    FIELDS(Step5LimitBtn, Component, m_limitStep5Text)
    ACTIONS(OnStep5LimitClick)
public:
    void OnStep5LimitClick();

protected:
    void Activated() override;
    void Deactivated() override { m_timer.Cancel(); }

private:
    void ShowTimeLeft();

    Ref<Text> m_limitStep5Text;
    TimerHandle m_timer;
};

} // namespace NerioGame
