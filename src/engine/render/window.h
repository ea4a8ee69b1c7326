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
        int width = 375, height = 812; // units; the window takes as many pixels as the display has for them
        float scale = 0;               // pixels a unit; 0 = as the display likes it
        bool offscreen = false;        // no display is needed
    };

    explicit Window(const Options& options); // raises an Error when there is no way to draw
    ~Window();

    void TakeEvents();       // to `Input`, `Screen` and `Frame`
    void Show();             // what was drawn
    void WaitForNextFrame(); // at the rate of `Clock`; slower while nobody can see it

private:
    struct State;
    std::unique_ptr<State> m_state;
};

} // namespace engine
