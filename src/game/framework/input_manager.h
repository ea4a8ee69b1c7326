#pragma once

#include <vector>

#include "engine/core/input.h"
#include "engine/core/listeners.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Recognises gestures of the first finger, wherever it touches, and the back key. Positions are pixels of the screen.
class InputManager : public MonoSingleton<InputManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    static constexpr double DOUBLE_CLICK_TIME = 0.35; // s; a flick takes no longer either
    static constexpr float DOUBLE_CLICK_DISTANCE = 20;
    static constexpr float SLIDE_MIN_DISTANCE = 50;

    Listeners<> doubleClick;
    Listeners<> mouseDown; // not over the interface, and no double click
    Listeners<> mouseUp;
    Listeners<> mouseHover; // every frame while it is held
    Listeners<> mouseDragStart;
    Listeners<Vec2> mouseDrag;  // by how much the finger has moved since the last frame
    Listeners<Vec2> mouseSlide; // a flick ended; its direction, of length 1
    Listeners<> escapeClick;    // only while no finger is down

    void Init() {} // asking for the instance makes it
    void SetEnable(bool enable) { SetEnabled(enable); }

    // While it is off, nothing is pressed and everything is 0.
    Vec3 mousePosition();
    bool GetKeyDown(Key key) const { return IsEnabled() && Input::WentDown(key); }
    bool GetKey(Key key) const { return IsEnabled() && Input::IsDown(key); }
    bool GetKeyUp(Key key) const { return IsEnabled() && Input::WentUp(key); }
    std::vector<Vec2> touchs() const; // where fingers are
    float mouseScrollWheelAxis() const { return IsEnabled() ? Input::Wheel() : 0; }

    Vec2 GetMoveDelta() const { return Input::Moved(); } // also while it is off

private:
    void Update() override;
    void LateUpdate() override;
    void Press();
    void Hold();
    void Release();
    bool IsDoubleClick();
    bool IsSlide() const;
    Vec2 SinceThePress() const { return Input::Pointer() - pressPosition; }

    static constexpr double longAgo = -DOUBLE_CLICK_TIME;

    Vec2 pressPosition{0};
    double pressTime = longAgo; // real time
    Vec2 lastPointerPosition{0};
    bool isDragging = false;
};

} // namespace NerioGame
