/*
 * Sorts pointer events into clicks, double clicks and long presses. The handlers only set flags
 * and count; Update measures the time and calls the actions, so a single click is reported after
 * the waiting time.
 */
#include "game/match3/hud/spare/button_extension.h"

#include "engine/core/clock.h"

namespace MatchGame::UI {

REGISTER_TYPE(ButtonExtension);

void ButtonExtension::OnPointerClick(const PointerEvent& /*event*/)
{
    // isPress outlives the release, so the click that follows it can be recognised and dropped
    // here.
    if (!std::exchange(isPress, false)) ++clickTimes;
}

void ButtonExtension::OnPointerDown(const PointerEvent& /*event*/)
{
    downTime = 0;
    isDown = true;
}

void ButtonExtension::OnPointerUp(const PointerEvent& /*event*/)
{
    isDown = false;
}

void ButtonExtension::OnPointerExit(const PointerEvent& /*event*/)
{
    isDown = isPress = false;
}

void ButtonExtension::Update()
{
    if (isDown) CountPress();
    if (clickTimes > 0) CountClicks();
}

void ButtonExtension::CountPress()
{
    downTime += static_cast<float>(Clock::Delta());
    if (downTime <= pressDurationTime || (responseOnceByPress && isPress)) return;
    isPress = true;
    onPress();
}

void ButtonExtension::CountClicks()
{
    clickIntervalTime += static_cast<float>(Clock::Delta());
    if (clickIntervalTime < doubleClickIntervalTime) return;
    clickIntervalTime = 0;
    // The time runs from the first click: clicks at 0 and 0.3 s give one double click at 0.5 s,
    // and so do three.
    std::exchange(clickTimes, 0) == 1 ? onClick() : onDoubleClick();
}

} // namespace MatchGame::UI
