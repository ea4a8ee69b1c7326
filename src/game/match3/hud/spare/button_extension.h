#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// Tells a click, a double click and a press that lasts apart. The release that ends a long press is no click.
class ButtonExtension : public Component,
                        public PointerClickHandler,
                        public PointerDownHandler,
                        public PointerUpHandler,
                        public PointerExitHandler
{
    FIELDS(ButtonExtension, Component, pressDurationTime, responseOnceByPress, doubleClickIntervalTime, onDoubleClick,
           onPress, onClick)
public:
    void OnPointerClick(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    float pressDurationTime = 1;          // s
    bool responseOnceByPress = false;     // otherwise a long press counts anew each frame
    float doubleClickIntervalTime = 0.5f; // s that a click waits for another
    Action<> onDoubleClick, onPress, onClick;

private:
    void Update() override;
    void CountPress();
    void CountClicks();

    bool isDown = false, isPress = false;
    float downTime = 0, clickIntervalTime = 0;
    int clickTimes = 0;
};

} // namespace MatchGame::UI
