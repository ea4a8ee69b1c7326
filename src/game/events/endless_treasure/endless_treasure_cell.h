#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The drawers' button at home, with the time that is left.
class EndlessTreasureCell : public Component
{
    FIELDS(EndlessTreasureCell, Component, redDot, txtCountDown)
    ACTIONS(Click)
public:
    void UpdateUI();
    void Click();

protected:
    void Started() override { UpdateUI(); }
    void Update() override;

private:
    void SetCountDown(int seconds);

    Ref<Object> redDot;
    Ref<Text> txtCountDown;
    int secondsLeft = -1;
    EverySecond second;
};

} // namespace NerioGame
