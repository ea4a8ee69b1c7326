#pragma once

#include "engine/core/timer.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The special gift's button at home, which is there only as long as the offer.
class SpecialGiftEntry : public Component
{
    FIELDS(SpecialGiftEntry, Component, m_CoundDown)
    ACTIONS(Click)
protected:
    void Created() override;
    void Activated() override { Refresh(); }
    void Deactivated() override { clock.Cancel(); }
    void Destroyed() override { listening.End(); }

private:
    void Refresh();
    void ShowTime();
    void Click();

    Ref<Text> m_CoundDown;
    TimerHandle clock;
    Listening listening; // also while it is hidden
};

} // namespace NerioGame
