#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <future>
#include <optional>
#include <string>
#include <thread>

#include <fcntl.h>
#include <unistd.h>

#include "device/desktop/desktop.h"
#include "device/desktop/desktop_notifications.h"
#include "engine/audio/audio_output.h"
#include "engine/audio/sound.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/core/random.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/render/graphics.h"
#include "engine/render/texture.h"
#include "engine/render/window.h"
#include "game/boot/game_start.h"
#include "game/framework/file_log_helper.h"

using namespace engine;

namespace {

constexpr const char* usage = R"(usage: nerio [options]
  --offscreen             draw without a display, as fast as it goes
  --size 375x812          of the screen, in units
  --seconds N             end after N seconds of the game
  --screenshot FILE.png   keep the last frame
  --data DIR              where the player's data lies
  --seed N                the same chances every time
)";

struct Options
{
    bool help = false, offscreen = false;
    int width = 375, height = 812;
    double seconds = 0; // 0 = until it is closed
    std::string screenshot, data;
    std::optional<int64_t> seed;
};

template<class Number> Number NumberFrom(const std::string& option, const std::string& text)
{
    Number number{};
    if (!ReadNumber(text, number) || number < 0) throw Error(option + " needs a number, not \"" + text + "\"");
    return number;
}

void ReadSize(const std::string& text, Options& options)
{
    auto parts = Split(text, 'x');
    if (parts.size() != 2 || !ReadNumber(parts[0], options.width) || !ReadNumber(parts[1], options.height) ||
        options.width < 1 || options.height < 1)
        throw Error("--size needs a size such as 375x812, not \"" + text + "\"");
}

Options ReadOptions(int count, char** arguments)
{
    Options options;
    for (int i = 1; i < count; ++i) {
        std::string option = arguments[i];
        auto value = [&] {
            if (i + 1 == count) throw Error(option + " needs a value");
            return std::string(arguments[++i]);
        };
        if (option == "--offscreen")
            options.offscreen = true;
        else if (option == "--size")
            ReadSize(value(), options);
        else if (option == "--seconds")
            options.seconds = NumberFrom<double>(option, value());
        else if (option == "--screenshot")
            options.screenshot = value();
        else if (option == "--data")
            options.data = value();
        else if (option == "--seed")
            options.seed = NumberFrom<int64_t>(option, value());
        else if (option == "--help")
            options.help = true;
        else
            throw Error("there is no option " + option);
    }
    return options;
}

// Whoever starts the game may have closed them. The first files that it opens would take their places, and its log
// would be written into these.
void OpenMissingStreams()
{
    for (int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
        if (fcntl(stream, F_GETFD) < 0) open("/dev/null", O_RDWR); // takes the lowest free number
    }
}

volatile std::sig_atomic_t isToldToEnd = false;

// Ctrl+C, a closed terminal and a shutdown end the game like its window's cross, so nothing is lost.
void EndWhenTold()
{
    for (int signal : {SIGINT, SIGHUP, SIGTERM}) {
        bool isIgnored = std::signal(signal, [](int) { isToldToEnd = true; }) == SIG_IGN;
        if (isIgnored) std::signal(signal, SIG_IGN); // by nohup
    }
}

void SavePicture(const std::string& file)
{
    auto png = Graphics::Screenshot()->ToPng();
    if (!Files::Write(file, {reinterpret_cast<const char*>(png.data()), png.size()})) throw Error(Files::LastError());
}

// Opens the device beside the main thread: a sound server that hangs keeps a program waiting for half a minute. What
// plays already can be heard from then on. The answer says when it is open.
std::future<void> OpenSound()
{
    std::promise<void> opened;
    auto isDone = opened.get_future();
    std::thread([opened = std::move(opened)]() mutable {
        MainThread::Post([device = AudioOutput::OpenDevice()]() mutable { Audio::SetOutput(std::move(device)); });
        opened.set_value();
    }).detach();
    return isDone;
}

void Play(const Options& options)
{
    NerioGame::FileLogHelper log; // what this run and the last one had to say, for whoever looks into a complaint
    if (options.seed) Random::Seed(*options.seed);
    device::Desktop::SetAttended(!options.offscreen);
    NerioGame::GameStart::Prepare();
    Preferences::Open(); // where they can't be read, the game ends here
    Window window({.width = options.width,
                   .height = options.height,
                   .scale = options.offscreen ? 2.0f : 0,
                   .offscreen = options.offscreen});
    NerioGame::GameStart::Launch();
    std::future<void> sound;
    if (!options.offscreen) sound = OpenSound(); // not before: where content is missing, the game has ended by now
    EndWhenTold();

    while (!Frame::IsQuitting()) {
        double passed = window.WaitForNextFrame();
        window.TakeEvents();
        if (isToldToEnd) Frame::Quit();
        if (!window.IsSeen()) device::DesktopNotifications::Current().DeliverDue();
        if (!window.IsSeen() || Frame::IsQuitting()) continue;
        if (options.offscreen) Background::Finish(); // loading takes no time of the game
        Frame::Step(passed);
        window.Show();
        if (options.seconds > 0 && Clock::Now() >= options.seconds) Frame::Quit();
    }
    if (!options.screenshot.empty()) {
        Graphics::DrawFrame();
        SavePicture(options.screenshot);
    }
    Background::Finish();
    Audio::SetOutput(nullptr);
    bool isSoundStuck = sound.valid() && sound.wait_for(std::chrono::seconds(1)) != std::future_status::ready;
    if (isSoundStuck) std::_Exit(0); // all is saved, and the game may be started again at once
}

} // namespace

int main(int count, char** arguments)
{
    OpenMissingStreams();
    try {
        Options options;
        try {
            options = ReadOptions(count, arguments);
        } catch (const Error& error) {
            std::fprintf(stderr, "nerio: %s\n%s", error.what(), usage);
            return 2;
        }
        if (options.help) {
            std::fputs(usage, stdout);
            return 0;
        }
        if (!options.data.empty()) Files::SetDataFolder(options.data);
        if (!Files::LockFolder(Files::DataFolder())) { // each would write over what the other one has saved
            std::fprintf(stderr, "nerio: the game is already open with the data in %s\n", Files::DataFolder().c_str());
            return 3;
        }
        Play(options);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "nerio: %s\n", error.what());
        return 1;
    }
}
