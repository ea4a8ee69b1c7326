#pragma once

#include <string_view>

namespace engine {

// One turn of the game in its fixed order. `Step` is the list of what happens when.
class Frame
{
public:
    static void Step(double realSeconds);

    static void Pause(bool paused); // the window lost or regained the screen
    static bool IsPaused();
    static void Focus(bool focused);
    static void Quit(); // ends the loop after this frame: "paused" first, then "quitting"
    static bool IsQuitting();
    static void SetDrawing(bool drawing); // off in tests: `FrameStep::Draw` is left out

    // Logs an exception that left a hook, a callback or a listener; to be called while it is being handled.
    static void ReportException(std::string_view place);
};

// Runs the call; what it raises is logged with the place, and the frame goes on.
template<class F> void Guarded(std::string_view place, F&& call)
{
    try {
        call();
    } catch (...) {
        Frame::ReportException(place);
    }
}

} // namespace engine
