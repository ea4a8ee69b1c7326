#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <optional>
#include <string>
#include <string_view>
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
#include "game/home/level_entrance.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/level_ui/match_level_flow_util.h"
#include "game/level_ui/procedure_candy_scene.h"
#include "game/story/auto_run/auto_test_story.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/story_directory_model.h"
#include "game/ui/ui_extension.h"

using namespace engine;
using namespace NerioGame;

namespace {

constexpr double longestWay = 500, longestFrame = 50; // ms
constexpr double mostMemoryAtHome = 240;              // MB
constexpr double storyTime = 10;                      // s of a new player's first part
constexpr double settling = 3;                        // s in which a scene lets go of what the last one needed

double Now() // ms
{
    return std::chrono::duration<double, std::milli>(std::chrono::system_clock::now().time_since_epoch()).count();
}

// Of the main thread, ms: neither other programs count nor what a graphics card would do.
double WorkTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double Memory(std::string_view which) // MB, as the system calls it
{
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) {
        if (line.starts_with(which)) return std::stod(line.substr(which.size() + 1)) / 1024;
    }
    return 0;
}

// As the game itself runs, in its own rhythm, with nobody to answer from the net.
class Game
{
public:
    Game()
    {
        Preferences::OpenInMemory();
        Preferences::SetBool(Constant::Setting::EULA, true); // a player who has been here before
        Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
        GameStart::Prepare();
        m_window.emplace(Window::Options{.scale = 1, .offscreen = true});
        GameStart::Launch();
    }
    ~Game() { Background::Finish(); }

    // Until the condition holds, and some seconds more
    template<class Condition> void Run(std::string_view stretch, Condition isThere, double seconds = 0)
    {
        int frames = 0;
        double longest = 0, end = 0;
        do {
            longest = std::max(longest, FrameTime());
            ++frames;
            if (end == 0 && isThere()) end = Now() + seconds * 1000;
        } while (end == 0 || Now() < end);
        std::printf("%-12s %4d frames, the longest %5.1f ms; then %.0f MB\n", stretch.data(), frames, longest,
                    Memory("VmRSS"));
        m_longest = std::max(m_longest, longest);
    }
    double Longest() const { return m_longest; }

private:
    double FrameTime()
    {
        double seconds = m_window->WaitForNextFrame();
        m_next += std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::duration<double>(seconds));
        std::this_thread::sleep_until(m_next);
        m_window->TakeEvents();
        double before = WorkTime();
        Frame::Step(seconds);
        m_window->Show();
        return WorkTime() - before;
    }

    std::optional<Window> m_window;
    std::chrono::steady_clock::time_point m_next = std::chrono::steady_clock::now();
    double m_longest = 0;
};

bool IsAtHome()
{
    return GameEntry::Procedure()->Is<ProcedureDressUpScene>();
}

bool IsInLevel()
{
    return GameEntry::Procedure()->Is<ProcedureCandyScene>();
}

void Visit(Game& game, std::string_view stretch, UIFormType screen, Any userData = {})
{
    UIExtension::OpenUIForm(screen, std::move(userData));
    game.Run(
        stretch, [screen] { return UIExtension::HasUIForm(screen); }, 1);
    UIExtension::CloseUIForm(screen);
}

bool IsFastAndSmall(double begun, double secondsAtHome)
{
    Game game;
    game.Run("launch page", [] { return !GameEntry::UI()->Open().empty(); });
    double page = Now() - begun;
    game.Run("loading", [] { return !GameEntry::Procedure()->Is<ProcedurePreload>(); });
    AutoTestStory::Instance().SwitchTest();
    game.Run(
        "story", [] { return StoryManager::Instance() && StoryManager::Instance()->CurrentTalk; }, storyTime);
    AutoTestStory::Instance().SwitchTest();
    ProcedureStory::SkipPresent();
    game.Run("home", IsAtHome, settling);
    Visit(game, "stories", UIFormType::StoryCharacterDirSystemUI, StoryDirOpenData());
    Visit(game, "shop", UIFormType::ShopDialog);
    LevelEntrance::PlayLevel();
    game.Run("into a level", IsInLevel, settling);
    MatchLevelFlowUtil::BackToMain(false);
    game.Run("home again", IsAtHome, settling + secondsAtHome);
    double memory = Memory("VmRSS");
    std::printf(
        "launch page after %.0f ms (at most %.0f), longest frame %.1f ms (at most %.0f), memory at home %.0f MB "
        "(at most %.0f), at its peak %.0f MB\n",
        page, longestWay, game.Longest(), longestFrame, memory, mostMemoryAtHome, Memory("VmHWM"));
    return page <= longestWay && game.Longest() <= longestFrame && memory <= mostMemoryAtHome;
}

} // namespace

int main(int count, char** arguments)
{
    double begun = 0, secondsAtHome = 0;
    bool isRight = count > 1 && count < 4 && ReadNumber(arguments[1], begun) &&
                   (count == 2 || ReadNumber(arguments[2], secondsAtHome));
    if (!isRight) {
        std::fputs("usage: start_speed MILLISECONDS [SECONDS]\n"
                   "the time of its start since 1970, and how long it stays at home in the end\n",
                   stderr);
        return 2;
    }
    Log::SetLeast(LogLevel::Warning);
    return IsFastAndSmall(begun, secondsAtHome) ? 0 : 1;
}
