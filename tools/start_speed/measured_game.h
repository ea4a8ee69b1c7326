#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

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
        m_stretch = {.name = std::string(stretch)};
        double end = 0;
        do {
            Step();
            if (end == 0 && isThere()) end = Now() + seconds * 1000;
        } while (end == 0 || Now() < end);
        Report();
    }
    double Longest() const { return m_longest; }   // frame of all, ms
    bool HadFramesOver(double milliseconds) const; // says in which stretches

private:
    struct Stretch
    {
        int frames = 0, drawCalls = 0; // the most of a frame
        int held = 0;                  // the most in a row that weren't shown, because they lacked pictures
        int lacking = 0;               // in which something stayed away for want of them
        double longest = 0;
        std::string name;
    };

    void Step();
    void Report();

    std::optional<engine::Window> m_window;
    std::chrono::steady_clock::time_point m_next = std::chrono::steady_clock::now();
    Stretch m_stretch;
    std::vector<Stretch> m_before;
    double m_longest = 0;
};
