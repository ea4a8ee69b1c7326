#pragma once

#include "engine/core/action.h"
#include "engine/core/math.h"

namespace engine {

// The screen of the phone, in pixels.
class Screen
{
public:
    static int Width();
    static int Height();
    static Vec2 Size() { return {Width(), Height()}; }
    static Box SafeArea();                         // free of notch and home bar; origin lower left
    static void Listen(const Action<>& onChanged); // at the start of the frame after a change
    static void StopListening(const Action<>& onChanged);

    // For the window, or a test. A new size makes all of it safe.
    static void SetSize(int width, int height);
    static void SetSafeArea(Box area);
};

} // namespace engine
