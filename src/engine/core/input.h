#pragma once

#include <string>

#include "engine/core/math.h"

namespace engine {

enum class Key
{
    None,
    Back,
    Enter,
    Space,
    Delete,     // what lies before the cursor
    DeleteNext, // what lies behind it
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    Letter, // together with its character
    Count
};

// The one pointer and the keys, as they stood when the frame began.
class Input
{
public:
    static Vec2 Pointer(); // pixels, origin lower left
    static Vec2 Moved();   // since the frame before, pixels
    static constexpr int buttonCount = 3;
    static bool IsDown(int button = 0);
    static bool WentDown(int button = 0); // in this frame, wherever the press fell
    static bool WentUp(int button = 0);
    static bool IsDown(Key key);
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    static bool IsStruck(Key key);   // it went down, or repeats while it is held: for writing
    static bool IsDown(char letter); // "a" to "z", "0" to "9": for developers
    static bool WentDown(char letter);
    static float Wheel();              // lines, up is positive
    static const std::string& Typed(); // UTF-8

    // What the window, or a test, reports; it counts from the next frame on. A quick press and release within one
    // frame is spread over two.
    static void PointerMoved(Vec2 position);
    static void PointerChanged(int button, bool down);
    static void KeyChanged(Key key, char letter, bool down);
    static void TextTyped(const char* utf8);
    static void WheelTurned(float lines);
    // Nothing is held any more, since nobody may have seen it being let go. That counts neither as a release nor as a
    // click.
    static void Forget();

    static inline bool (*takesPresses)() = [] { return true; }; // asked before each press; false ignores the press

private:
    friend class EventSystem;
    static void Sample(); // takes over what was reported
};

} // namespace engine
