#pragma once

#include <memory>
#include <string>

namespace engine {

// What the game shows itself in, with the drawing context that belongs to it. A phone build replaces this class.
class Window
{
public:
    struct Options
    {
        std::string title = "Nerio";
        int width = 375, height = 812; // units
        float scale = 0;               // pixels a unit; 0 = as the display has room for
        bool offscreen = false;        // no display is needed
    };

    explicit Window(const Options& options); // raises an Error when there is no way to draw
    ~Window();

    // In the rhythm that `Clock` asks for; while nobody sees the window, once a second at most unless something
    // happens. Without a display it doesn't wait. Gives the seconds since the last one.
    double WaitForNextFrame();
    void TakeEvents(); // for `Input`, `Screen` and `Frame`
    bool IsSeen() const;
    void Show(); // what was drawn

private:
    struct State;
    std::unique_ptr<State> m_state;
};

} // namespace engine
