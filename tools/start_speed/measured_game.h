#pragma once

#include <chrono>
#include <optional>
#include <string_view>

#include "engine/render/window.h"

double Now();                          // ms since 1970
double Memory(std::string_view which); // MB, as the system calls it

// The game as it runs itself, in its own rhythm, with nobody to answer from the net, for a player who has been here
// before.
class MeasuredGame
{
public:
    MeasuredGame();
    ~MeasuredGame();

    // Until the condition holds, and some seconds more. Then it says what that took.
    template<class Condition> void Run(std::string_view stretch, Condition isThere, double seconds = 0)
    {
        m_stretch = {};
        double end = 0;
        do {
            Step();
            if (end == 0 && isThere()) end = Now() + seconds * 1000;
        } while (end == 0 || Now() < end);
        Report(stretch);
    }
    double Longest() const { return m_longest; } // frame of all, ms

private:
    struct Stretch
    {
        int frames = 0, drawCalls = 0; // the most of a frame
        int held = 0;                  // the most in a row that lacked pictures
        double longest = 0;
    };

    void Step();
    void Report(std::string_view stretch);

    std::optional<engine::Window> m_window;
    std::chrono::steady_clock::time_point m_next = std::chrono::steady_clock::now();
    Stretch m_stretch;
    double m_longest = 0;
};
