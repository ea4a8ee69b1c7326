/*
 * Runs one screen of the demo until somebody quits or the given seconds are over. The options go
 * from main to Run, which prepares the engine, lets Show put up the screen and then steps the
 * frames. With a screenshot wanted, it draws without a window, then prints the last frame's
 * figures and writes the picture. The exit code is 0 for a run that logged no error, 1 for a
 * failed one and 2 for wrong arguments.
 */
#include <cstdio>
#include <string>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/random.h"
#include "engine/core/scene.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/render/graphics.h"
#include "engine/render/texture.h"
#include "engine/render/window.h"
#include "engine/ui/canvas.h"

using namespace engine;

namespace {

constexpr const char* usage = R"(usage: demo [Show | Home | Dialog | Level | Talk | DressUp] [options]
  --screenshot FILE.png   the last picture; draws without a window
  --seconds 3             how long; for ever without
  --scale 2               pixels a unit
)";

struct Options
{
    std::string screen = "Show", screenshot;
    double seconds = 0;
    float scale = 0;
};

bool ReadOptions(int count, char** arguments, Options& options)
{
    int i = 1;
    if (count > 1 && arguments[1][0] != '-') options.screen = arguments[i++];
    // Names and values go in pairs, so i must land exactly on count. With "demo Home --scale 2",
    // count is 4 and i goes from 2 to 4; without the 2, i stays at 2 of 3 and the arguments are
    // refused.
    for (; i + 1 < count; i += 2) {
        std::string name = arguments[i], value = arguments[i + 1];
        if (name == "--screenshot")
            options.screenshot = value;
        else if (name == "--seconds" ? !ReadNumber(value, options.seconds)
                                     : name != "--scale" || !ReadNumber(value, options.scale))
            return false;
    }
    return i == count;
}

void Show(const std::string& screen)
{
    std::string path = "Demo/" + screen;
    // These two are whole scenes; the others are templates and are put on a canvas made here.
    if (screen == "Show" || screen == "Level") return Scenes::Load(path);
    Object& interface = Object::Create("Interface");
    interface.Add<Canvas>();
    interface.Add<CanvasScaler>();
    auto shown = Assets::Load<Template>(path);
    if (!shown) throw Error("there is no screen " + screen);
    if (screen == "Dialog") Assets::Load<Template>("Demo/Home")->Instantiate(interface); // it lies over the home page
    shown->Instantiate(interface);
}

// False when something went wrong on the way, as the log says.
bool Run(const Options& options)
{
    struct Watcher : Tracked
    {
        int errors = 0;
    } watcher;
    // Listens before the content and the window are opened, so that errors on the way there count
    // too. The comparison adds 1 for a line of level Error or above, else 0.
    Log::Listen(Bind(&watcher, [&](const LogLine& line) { watcher.errors += line.level >= LogLevel::Error; }));
    Preferences::OpenInMemory();
    Random::Seed(1);
    Assets::AddFolder(DEMO_CONTENT);
    bool offscreen = !options.screenshot.empty();
    Window window({.title = "Nerio's engine", .scale = options.scale, .offscreen = offscreen});
    Show(options.screen);
    while (!Frame::IsQuitting() && (options.seconds <= 0 || Clock::Now() < options.seconds)) {
        window.TakeEvents();
        // The picture mustn't depend on how far the background work has come.
        if (offscreen) Background::Finish();
        Frame::Step(window.WaitForNextFrame());
        if (!offscreen) window.Show();
    }
    if (!offscreen) return watcher.errors == 0;
    auto& figures = Graphics::LastFrame();
    std::printf("%s: %d draw calls, %d triangles, %.2f ms before the card\n", options.screen.c_str(), figures.drawCalls,
                figures.triangles, figures.ownSeconds * 1000);
    auto png = Graphics::Screenshot()->ToPng();
    if (!Files::Write(options.screenshot, {reinterpret_cast<const char*>(png.data()), png.size()}))
        throw Error(Files::LastError());
    return watcher.errors == 0;
}

} // namespace

int main(int count, char** arguments)
{
    Options options;
    // The picture is taken after the loop, so a screenshot needs a time at which the loop ends.
    if (!ReadOptions(count, arguments, options) || (!options.screenshot.empty() && options.seconds <= 0)) {
        std::fputs(usage, stderr);
        return 2;
    }
    try {
        return Run(options) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "demo: %s\n", error.what());
        return 1;
    }
}
