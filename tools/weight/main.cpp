#include <cstdio>
#include <string>
#include <string_view>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/home/level_entrance.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/level_ui/match_level_flow_util.h"
#include "game/level_ui/procedure_candy_scene.h"
#include "game/scenes/procedure_base.h"
#include "game/story/line/story_line_manager.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "measured_game.h"
#include "opening_data.h"
#include "tasks.h"

using namespace engine;
using namespace NerioGame;

namespace {

constexpr const char* usage = R"(usage: weight SCREEN... | weight --rounds N
Opens screens of the game at home, such as ShopDialog, and says the longest frame of each, its draw calls, how many
frames in a row were held back because pictures were being read, and the memory then and after it. Or goes N times
through a talk, a makeover task, a level, the shop and the wardrobe: home must not grow.
)";

constexpr double seen = 3, settled = 14; // s; by then home has freed what it doesn't show

bool IsAtHome()
{
    return GameEntry::Procedure()->Is<ProcedureDressUpScene>();
}

bool IsTalking()
{
    return StoryManager::Instance() && StoryManager::Instance()->CurrentTalk;
}

bool IsInLevel()
{
    return GameEntry::Procedure()->Is<ProcedureCandyScene>();
}

void GoHome(MeasuredGame& game)
{
    game.Run("  home", IsAtHome, settled);
}

void Visit(MeasuredGame& game, UIFormType screen, std::string_view name)
{
    UIExtension::OpenUIForm(screen, OpeningDataOf(screen, ""));
    double latest = Now() + 5000; // one with nothing to show stays away
    game.Run(
        name, [&] { return UIExtension::HasUIForm(screen) || Now() > latest; }, seen);
    UIExtension::CloseUIForm(screen);
    GoHome(game);
}

void GoRound(MeasuredGame& game)
{
    constexpr int part = 4, task = 41; // two dressed women talk in it
    StoryLineManager::Instance().CurrentStoryPart->StoryAssetsPath = Format("Story/part-{0:00}.json", part);
    ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, false, false, false, {}, -1);
    game.Run("talk", IsTalking, settled);
    ProcedureStory::SkipPresent();
    GoHome(game);
    ShowTask(task, 0);
    game.Run("makeover", IsAtHome, seen);
    GoHome(game);
    LevelEntrance::PlayLevel();
    game.Run("level", IsInLevel, seen);
    MatchLevelFlowUtil::BackToMain(false);
    GoHome(game);
    Visit(game, UIFormType::ShopDialog, "shop");
    Visit(game, UIFormType::WardrobeDialog, "wardrobe");
}

} // namespace

int main(int count, char** arguments)
{
    int rounds = 0;
    bool goesRound = count == 3 && std::string_view(arguments[1]) == "--rounds" && ReadNumber(arguments[2], rounds);
    for (int i = 1; i < count && !goesRound; ++i) {
        if (!ReadEnum<UIFormType>(arguments[i])) count = 1;
    }
    if (count < 2) {
        std::fputs(usage, stderr);
        return 2;
    }
    Log::SetLeast(LogLevel::Error);
    UITesting::Set(true); // what home shows by itself stays away
    MeasuredGame game;
    game.Run("first talk", IsTalking);
    ProcedureStory::SkipPresent();
    GoHome(game);
    UITesting::Set(false); // some screens stay away, too
    if (goesRound) GoToPart(4);
    for (int i = 0; i < rounds; ++i) GoRound(game);
    for (int i = 1; i < count && !goesRound; ++i) Visit(game, *ReadEnum<UIFormType>(arguments[i]), arguments[i]);
    return 0;
}
