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
#include "game/boot/game_start.h"
#include "game/boot/procedure_preload.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"

using namespace engine;

namespace {

constexpr double longestWay = 500, longestFrame = 50; // ms
constexpr double atHome = 2000;                       // ms that are watched there

double Now()
{
    return std::chrono::duration<double, std::milli>(std::chrono::system_clock::now().time_since_epoch()).count();
}

struct Frames
{
    void Add(double length)
    {
        ++count;
        longest = std::max(longest, length);
    }

    int count = 0;
    double longest = 0; // ms
};

struct Result
{
    double page = 0; // from the start of the process to the launch page's first picture, ms
    Frames preload, home;
};

// As the game itself runs, in its own rhythm, with nobody to answer from the net.
Result Measure(double begun)
{
    Preferences::OpenInMemory();
    Preferences::SetBool(NerioGame::Constant::Setting::EULA, true); // a player who has been here before
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    NerioGame::GameStart::Prepare();
    Window window({.scale = 1, .offscreen = true});
    NerioGame::GameStart::Launch();

    Result result;
    auto procedures = [] { return NerioGame::GameEntry::Procedure(); };
    auto next = std::chrono::steady_clock::now();
    double homeSince = 0;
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
        if (wasLoading)
            result.preload.Add(after - before);
        else if (result.preload.count > 0)
            result.home.Add(after - before);
        if (homeSince == 0 && procedures()->Is<NerioGame::ProcedureDressUpScene>()) homeSince = after;
        bool isShown = !NerioGame::GameEntry::UI()->Open().empty();
        if (isShown && result.page == 0) result.page = after - begun;
    } while (homeSince == 0 || Now() - homeSince < atHome);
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
    std::printf(
        "launch page after %.0f ms (at most %.0f), longest of %d frames of preload %.1f ms and of %d on the way "
        "home %.1f ms (at most %.0f)\n",
        result.page, longestWay, result.preload.count, result.preload.longest, result.home.count, result.home.longest,
        longestFrame);
    bool isFast = std::max(result.preload.longest, result.home.longest) <= longestFrame;
    return result.page > 0 && result.page <= longestWay && isFast ? 0 : 1;
}
