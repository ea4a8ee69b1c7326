#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How a won level makes the streak longer.
class WinStreakSuccessCell : public Component
{
    FIELDS(WinStreakSuccessCell, Component, imgBox, txtCurWinCount, rewardAvabilable, effect, AddOneRect)
public:
    void RefreshUI(); // before the win
    void ShowAnim(const Action<>& end);

private:
    void ShowNewCount();

    Ref<Image> imgBox;
    Ref<Text> txtCurWinCount;
    Ref<Object> rewardAvabilable; // a box can be opened
    Ref<Object> effect;
    Ref<Object> AddOneRect; // "+1"
};

} // namespace NerioGame
