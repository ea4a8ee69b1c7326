#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The race on the home page: when it can be started, how far it is, and whether its coins wait.
class CoinRushCell : public Component
{
    FIELDS(CoinRushCell, Component, redDot, greenDot, objOpen, txtCountDown, imgProgress)
    ACTIONS(Click)
public:
    void UpdateUI();
    void Click();

private:
    void Update() override;
    void SetCountDown(int seconds);

    Ref<Object> redDot, greenDot, objOpen;
    Ref<Text> txtCountDown;
    Ref<Image> imgProgress;
    int leftSeconds = -1;
    EverySecond second;
};

} // namespace NerioGame
