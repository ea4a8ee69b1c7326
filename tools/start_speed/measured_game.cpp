/*
 * Runs the real game in an offscreen window and measures each frame. The constructor sets up and
 * launches it, then Run in the header calls Step until its condition is met, and Step gathers the
 * worst values in the current stretch. Report prints that stretch and files it away, which is what
 * the totals over all stretches are built from.
 */
#include "measured_game.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <string>
#include <thread>

#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "engine/render/graphics.h"
#include "game/boot/game_start.h"
#include "game/framework/constant.h"

using namespace engine;
using namespace NerioGame;

// Wall-clock time, so that it can be compared with a moment taken outside this program.
double Now()
{
    return std::chrono::duration<double, std::milli>(std::chrono::system_clock::now().time_since_epoch()).count();
}

double Memory(std::string_view which)
{
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) {
        // From "VmRSS:   204800 kB" the name and colon are cut off, stod skips the blanks and
        // stops at the unit, and 204800 / 1024 gives 200. Without a matching line the result is 0.
        if (line.starts_with(which)) return std::stod(line.substr(which.size() + 1)) / 1024;
    }
    return 0;
}

// Of the main thread, ms: neither other programs count nor what a graphics card would do.
static double WorkTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

MeasuredGame::MeasuredGame()
{
    Preferences::OpenInMemory();
    Preferences::SetBool(Constant::Setting::EULA, true);
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    GameStart::Prepare();
    m_window.emplace(Window::Options{.scale = 1, .offscreen = true});
    GameStart::Launch();
}

MeasuredGame::~MeasuredGame()
{
    // Runs before the members are destroyed, so the window still exists meanwhile.
    Background::Finish();
}

void MeasuredGame::Step()
{
    double seconds = m_window->WaitForNextFrame();
    m_next += std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::duration<double>(seconds));
    // The moment is absolute: after a slow frame the next ones don't sleep until the lost time is
    // made up. The clock starts with the object, so the launch is caught up on in the same way.
    std::this_thread::sleep_until(m_next);
    m_window->TakeEvents();
    // Taken after sleeping and events, so that neither counts as work of the frame.
    double before = WorkTime();
    Frame::Step(seconds);
    m_window->Show();
    ++m_stretch.frames;
    m_stretch.lacking += Graphics::LacksPictures();
    m_stretch.held = std::max(m_stretch.held, Graphics::HeldBack());
    m_stretch.longest = std::max(m_stretch.longest, WorkTime() - before);
    m_stretch.drawCalls = std::max(m_stretch.drawCalls, Graphics::LastFrame().drawCalls);
}

void MeasuredGame::Report()
{
    std::printf("%-28s %4d frames, the longest %5.1f ms, %3d draw calls, %d held back, %d lack pictures; then %d "
                "draw calls and %.0f MB\n",
                m_stretch.name.c_str(), m_stretch.frames, m_stretch.longest, m_stretch.drawCalls, m_stretch.held,
                m_stretch.lacking, Graphics::LastFrame().drawCalls, Memory("VmRSS"));
    // Shows the line at once, even if the output goes to a pipe or file.
    std::fflush(stdout);
    m_longest = std::max(m_longest, m_stretch.longest);
    m_before.push_back(m_stretch);
}

bool MeasuredGame::HadFramesOver(double milliseconds) const
{
    bool had = false;
    for (auto& stretch : m_before) {
        // Exactly the limit isn't over it. The loop goes on after a hit, so that all slow
        // stretches are named.
        if (stretch.longest <= milliseconds) continue;
        std::printf("over %.0f ms: %s, %.1f\n", milliseconds, stretch.name.c_str(), stretch.longest);
        had = true;
    }
    return had;
}
