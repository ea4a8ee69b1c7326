#pragma once

#include <vector>

#include "engine/core/listeners.h"
#include "engine/ui/input.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Recognises gestures of the first finger, wherever it touches, and the back key. Positions are pixels of the screen.
class InputManager : public MonoSingleton<InputManager>
{
public:
    static constexpr double DOUBLE_CLICK_TIME = 0.35; // s; a flick takes no longer either
    static constexpr float DOUBLE_CLICK_DISTANCE = 20;
    static constexpr float SLIDE_MIN_DISTANCE = 50;

    engine::Listeners<> doubleClick;
    engine::Listeners<> mouseDown; // not over the interface, and no double click
    engine::Listeners<> mouseUp;
    engine::Listeners<> mouseHover; // every frame while it is held
    engine::Listeners<> mouseDragStart;
    engine::Listeners<engine::Vec2> mouseDrag;  // moved by that since the frame before
    engine::Listeners<engine::Vec2> mouseSlide; // a flick ended; its direction, of length 1
    engine::Listeners<> escapeClick;            // only while no finger is down

    void Init() {} // asking for the instance makes it
    void SetEnable(bool enable) { SetEnabled(enable); }

    // While it is off, nothing is pressed and everything is 0.
    engine::Vec3 mousePosition();
    bool GetKeyDown(engine::Key key) const { return IsEnabled() && engine::Input::WentDown(key); }
    bool GetKey(engine::Key key) const { return IsEnabled() && engine::Input::IsDown(key); }
    bool GetKeyUp(engine::Key key) const { return IsEnabled() && engine::Input::WentUp(key); }
    std::vector<engine::Vec2> touchs() const; // where fingers are
    float mouseScrollWheelAxis() const { return IsEnabled() ? engine::Input::Wheel() : 0; }

    engine::Vec2 GetMoveDelta() const { return engine::Input::Moved(); } // also while it is off

private:
    void Update() override;
    void LateUpdate() override;
    void Press();
    void Hold();
    void Release();
    bool IsDoubleClick();
    bool IsSlide() const;
    engine::Vec2 SinceThePress() const { return engine::Input::Pointer() - pressPosition; }

    static constexpr double longAgo = -DOUBLE_CLICK_TIME;

    engine::Vec2 pressPosition{0};
    double pressTime = longAgo; // real time
    engine::Vec2 lastPointerPosition{0};
    bool isDragging = false;
};

} // namespace NerioGame
