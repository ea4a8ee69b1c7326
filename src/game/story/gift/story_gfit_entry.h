#pragma once

#include "engine/core/timer.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The gift's button at home: how long it lasts, and a dot until the player has tapped it.
class StoryGfitEntry : public Component
{
    FIELDS(StoryGfitEntry, Component, m_CoundDown, m_RedPoint)
    ACTIONS(Click)
protected:
    void Activated() override;
    void Deactivated() override { clock.Cancel(); }

private:
    void Refresh();
    void Click();

    Ref<Text> m_CoundDown;
    Ref<Object> m_RedPoint;
    TimerHandle clock;
};

} // namespace NerioGame
