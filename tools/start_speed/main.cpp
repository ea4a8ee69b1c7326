/*
 * Plays the beginning of the game through in one go and holds it to fixed limits for the time to
 * the launch page, the longest frame and memory. One MeasuredGame goes through all stages: a call
 * sets something off in the game, Run steps frames until a condition holds, and memory is read at
 * chosen points between. The order matters, because each stage starts from the state the last one
 * left. The verdict becomes the exit status.
 */
#include <algorithm>
#include <cstdio>
#include <string>
#include <string_view>

#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/render/graphics.h"
#include "engine/render/texture.h"
#include "game/boot/procedure_preload.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/levels/level_entrance.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/settings/debug/auto_run/auto_test_story.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/ui/ui_extension.h"
#include "measured_game.h"

using namespace engine;
using namespace NerioGame;

namespace {

constexpr double longestWay = 150, longestFrame = 33;            // ms
constexpr double mostMemoryInTalk = 230, mostMemoryAtHome = 200; // MB
constexpr double storyTime = 10;                                 // s of a new player's first part
constexpr double settling = 3; // s in which a scene lets go of what the last one needed

bool IsAtHome()
{
    return GameEntry::Procedure()->Is<ProcedureDressUpScene>();
}

bool IsInLevel()
{
    return GameEntry::Procedure()->Is<ProcedureCandyScene>();
}

// The frames in which the screen closes count towards the next stretch, since nothing runs here
// after the closing.
void Visit(MeasuredGame& game, std::string_view stretch, UIFormType screen, Any userData = {})
{
    UIExtension::OpenUIForm(screen, std::move(userData));
    game.Run(
        stretch, [screen] { return UIExtension::HasUIForm(screen); }, 1);
    UIExtension::CloseUIForm(screen);
}

bool IsFastAndSmall(double begun, double secondsAtHome)
{
    // The constructor launches the game, so the time that takes is part of the launch page's
    // figure too.
    MeasuredGame game;
    game.Run("launch page", [] { return !GameEntry::UI()->Open().empty(); });
    Graphics::Screenshot(); // waits until it is drawn
    // With a start at 1000 and the page drawn at 1140 this gives 140 ms, within the limit of 150.
    double page = Now() - begun;
    game.Run("loading", [] { return !GameEntry::Procedure()->Is<ProcedurePreload>(); });
    AutoTestStory::Instance().SwitchTest();
    game.Run(
        "story", [] { return StoryManager::Instance() && StoryManager::Instance()->CurrentTalk; }, storyTime);
    AutoTestStory::Instance().SwitchTest();
    // Has to be read before the skip below, while the talk is still on.
    double talk = Memory("VmRSS");
    ProcedureStory::SkipPresent();
    game.Run("home", IsAtHome, settling);
    double home = Memory("VmRSS");
    Visit(game, "stories", UIFormType::StoryCharacterDirSystemUI, StoryDirOpenData());
    Visit(game, "shop", UIFormType::ShopDialog);
    LevelEntrance::PlayLevel();
    game.Run("into a level", IsInLevel, settling);
    MatchLevelFlowUtil::BackToMain(false);
    // With 60 as SECONDS the game stays 63 s at home after the level.
    game.Run("home again", IsAtHome, settling + secondsAtHome);
    // The higher of both readings counts, so memory that the screens or the level leave behind can
    // break the limit.
    home = std::max(home, Memory("VmRSS"));
    std::printf(
        "launch page after %.0f ms (at most %.0f), longest frame %.1f ms (at most %.0f), memory in a talk %.0f MB "
        "(at most %.0f), at home %.0f MB (at most %.0f), at its peak %.0f MB\n",
        page, longestWay, game.Longest(), longestFrame, talk, mostMemoryInTalk, home, mostMemoryAtHome,
        Memory("VmHWM"));
    // A value equal to its limit still passes. The peak is printed but has no limit.
    return page <= longestWay && game.Longest() <= longestFrame && talk <= mostMemoryInTalk && home <= mostMemoryAtHome;
}

} // namespace

int main(int count, char** arguments)
{
    double begun = 0, secondsAtHome = 0;
    // The count is checked first, so no argument is read that isn't there. Without SECONDS the
    // extra time stays 0.
    bool isRight = count > 1 && count < 4 && ReadNumber(arguments[1], begun) &&
                   (count == 2 || ReadNumber(arguments[2], secondsAtHome));
    if (!isRight) {
        std::fputs(
            "usage: start_speed MILLISECONDS [SECONDS]\n"
            "Measures how fast the game starts and how much memory it uses. MILLISECONDS is the moment in which\n"
            "this program was started, since 1970: $(date +%s%3N). SECONDS: how long it stays at home in the end.\n",
            stderr);
        return 2;
    }
    Log::SetLeast(LogLevel::Warning);
    return IsFastAndSmall(begun, secondsAtHome) ? 0 : 1;
}
