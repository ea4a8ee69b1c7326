#include <algorithm>
#include <chrono>
#include <cstdint>
#include <cstdio>
#include <string>
#include <thread>

#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/text.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "engine/render/window.h"
#include "game/boot/procedure_preload.h"
#include "game/framework/game_entry.h"

using namespace engine;

namespace {

constexpr double longestWay = 500, longestFrame = 50; // ms

double Now()
{
    return std::chrono::duration<double, std::milli>(std::chrono::system_clock::now().time_since_epoch()).count();
}

struct Result
{
    double page = 0;    // from the start of the process to the launch page's first picture, ms
    double longest = 0; // frame of preload, ms
    int frames = 0;
};

// As the game itself runs, in its own rhythm, with nobody to answer from the net.
Result Measure(double begun)
{
    Preferences::OpenInMemory();
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    NerioGame::GameEntry::PrepareLaunch();
    Window window({.scale = 1, .offscreen = true});
    NerioGame::GameEntry::Launch();

    Result result;
    auto procedures = [] { return NerioGame::GameEntry::Procedure(); };
    auto next = std::chrono::steady_clock::now();
    do {
        double seconds = window.WaitForNextFrame();
        next += std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::duration<double>(seconds));
        std::this_thread::sleep_until(next);
        window.TakeEvents();
        bool wasLoading = procedures()->Is<NerioGame::ProcedurePreload>();
        double before = Now();
        Frame::Step(seconds);
        window.Show();
        double after = Now();
        if (wasLoading) {
            ++result.frames;
            result.longest = std::max(result.longest, after - before);
        }
        bool isShown = !NerioGame::GameEntry::UI()->Open().empty();
        if (isShown && result.page == 0) result.page = after - begun;
    } while (Now() - begun < 10000);
    return result;
}

} // namespace

int main(int count, char** arguments)
{
    double begun = 0;
    if (count != 2 || !ReadNumber(arguments[1], begun)) {
        std::fputs("usage: start_speed MILLISECONDS, the time of its start since 1970\n", stderr);
        return 2;
    }
    Log::SetLeast(LogLevel::Warning);
    Result result = Measure(begun);
    Background::Finish();
    std::printf("launch page after %.0f ms (at most %.0f), longest of %d frames of preload %.1f ms (at most %.0f)\n",
                result.page, longestWay, result.frames, result.longest, longestFrame);
    return result.page > 0 && result.page <= longestWay && result.longest <= longestFrame ? 0 : 1;
}
