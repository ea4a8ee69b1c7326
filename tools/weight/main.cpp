/*
 * Measures what screens and whole rounds of play cost, starting from the home page. The arguments
 * are read first, then one MeasuredGame is launched and brought home past its first talk. From
 * there it either repeats GoRound or calls Visit for each screen, and both end at home again, so
 * the memory printed there can be compared from one line to the next. The exit status tells
 * whether a stretch had too long a frame.
 */
#include <cstdio>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/ui/button.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/data/rows/dr_ui_form.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/home/tasks/home_task_skin_cell.h"
#include "game/levels/level_entrance.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/story_line_manager.h"
#include "game/scenes/scene_transition.h"
#include "game/settings/debug/auto_run/auto_test_story.h"
#include "game/story/directory/next_story.h"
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

constexpr const char* usage = R"(usage: weight SCREEN...     screens of the game, such as ShopDialog
       weight all           all of them
       weight --rounds N
Opens and closes screens over the home page and says for each
  - how long its slowest frame took, and how many draw calls it needs,
  - how many frames in a row weren't shown, because pictures were still being read,
  - in how many frames something was left out for the same reason,
  - how much memory the game uses then.
With --rounds it goes N times through a talk, a makeover task, a level, the shop and the wardrobe: the memory used at
home must not grow. In the end it names everything that had a frame of more than 33 ms.
)";

constexpr double seen = 3, settled = 14; // s; by then home has freed what it doesn't show
constexpr double glimpse = 2;            // home has freed what the last screen showed
constexpr double longest = 33;           // ms, of a frame

// The procedure alone isn't enough: while a transition is under way the wait goes on, and the
// seconds at home start to count after it.
bool IsAtHome()
{
    return GameEntry::Procedure()->Is<ProcedureDressUpScene>() && !SceneTransition::Instance().IsUnderWay();
}

bool IsTalking()
{
    // There may be no manager yet, so it is checked before its talk.
    return StoryManager::Instance() && StoryManager::Instance()->CurrentTalk;
}

bool IsInLevel()
{
    return GameEntry::Procedure()->Is<ProcedureCandyScene>();
}

void GoHome(MeasuredGame& game)
{
    // The blanks in front set the line below the stretch it belongs to.
    game.Run("  home", IsAtHome, settled);
}

// The wardrobe has doors.
void Open(UIFormType screen)
{
    constexpr int32_t mila = 2001;
    if (screen != UIFormType::WardrobeDialog) {
        UIExtension::OpenUIForm(screen, OpeningDataOf(screen, ""));
        return;
    }
    // The wardrobe goes through its manager, which is told whom to show before it is asked to
    // open. The screen may not be there when this returns, so Visit waits for it.
    WardrobeManager::Instance().ShowCharcterId = mila;
    WardrobeManager::Instance().OpenDialogAfterLoadAsset(mila);
}

void Visit(MeasuredGame& game, UIFormType screen, double secondsAtHome)
{
    std::string name = NameOf(screen);
    Open(screen);
    double latest = Now() + 5000; // one with nothing to show stays away
    // A screen that never comes costs about 8 s: 5 until the wait gives up and the 3 that Run
    // adds.
    game.Run(
        name, [&] { return UIExtension::HasUIForm(screen) || Now() > latest; }, seen);
    UIExtension::CloseUIForm(screen);
    // A stretch of its own keeps slow frames of closing apart from those of opening, and its last
    // figure is the memory left once the screen is gone.
    game.Run(name + " closes", IsAtHome, secondsAtHome);
}

// Each step needs the place where the one before ended, and the round finishes at home, ready for
// the next. Compare the home lines of successive rounds to see whether memory grows.
void GoRound(MeasuredGame& game)
{
    constexpr int part = 4, task = 41; // two dressed women talk in it
    auto& story = *StoryLineManager::Instance().CurrentStoryPart;
    // The story is a reference, so this changes the current part itself: its path becomes
    // "Story/part-04.json" while its Id stays.
    story.StoryAssetsPath = Format("Story/part-{0:00}.json", part);
    NextStory::Show(story.Id);
    // The talk first stands for 14 s, then runs for another 14 between the two switches.
    game.Run("talk", IsTalking, settled);
    AutoTestStory::Instance().SwitchTest();
    game.Run("  goes on", &IsTalking, settled);
    AutoTestStory::Instance().SwitchTest();
    ProcedureStory::SkipPresent();
    GoHome(game);
    OpenTask(task);
    game.Run("makeover", IsAtHome, seen);
    // This page is used again after the choice below has run, so it must stay open for that time.
    auto page = UIExtension::GetUIForm(UIFormType::MainPageUI);
    page->GetBelow<HomeTaskSkinCell>()->Click();
    game.Run("  choice", IsAtHome, glimpse);
    // The button is found by its path in the page, so a renamed node there breaks the round.
    page->Find("ChangeSkinView/drawer/confirmBtn")->Get<Button>()->Click();
    GoHome(game);
    LevelEntrance::PlayLevel();
    game.Run("level", IsInLevel, seen);
    MatchLevelFlowUtil::BackToMain(false);
    GoHome(game);
    Visit(game, UIFormType::ShopDialog, settled);
    Visit(game, UIFormType::WardrobeDialog, settled);
}

// Goes by the names of the enum, but takes a screen only if the table has a row for it and its
// group is Dialog.
std::vector<UIFormType> AllScreens()
{
    std::vector<UIFormType> screens;
    for (auto& [name, value] : NamesOf<UIFormType>().All()) {
        auto screen = static_cast<UIFormType>(value);
        auto row = GameEntry::DataTable()->Get<DRUIForm>().Find(static_cast<int>(value));
        if (row && row->UIGroupName == "Dialog") screens.push_back(screen);
    }
    return screens;
}

} // namespace

int main(int count, char** arguments)
{
    int rounds = 0;
    std::vector<UIFormType> screens;
    std::string_view first = count > 1 ? arguments[1] : "";
    // The word all counts only when it stands alone; next to others it is read as the name of a
    // screen.
    bool isRight = count > 1, isAll = count == 2 && first == "all";
    if (count == 3 && first == "--rounds") {
        isRight = ReadNumber(arguments[2], rounds);
    } else if (!isAll) {
        for (int i = 1; i < count; ++i) {
            auto screen = ReadEnum<UIFormType>(arguments[i]);
            // One unknown name is enough to make the whole call wrong, and later good ones don't
            // mend that.
            isRight = isRight && screen;
            if (screen) screens.push_back(*screen);
        }
    }
    // Comes before the game is made, so a typing mistake costs no launch.
    if (!isRight) {
        std::fputs(usage, stderr);
        return 2;
    }
    Log::SetLeast(LogLevel::Error);
    UITesting::Set(true); // what home shows by itself stays away
    MeasuredGame game;
    // Ends with the frame in which the talk begins, as no seconds are added.
    game.Run("first talk", IsTalking);
    ProcedureStory::SkipPresent();
    GoHome(game);
    UITesting::Set(rounds > 0); // some screens stay away, too
    // GoRound plays a talk and a task of part 4, so the player has to be there first.
    if (rounds > 0) GoToPart(4);
    for (int i = 0; i < rounds; ++i) GoRound(game);
    // With all, a screen takes about 5 s, 3 open and 2 at home; one asked for by name takes 17.
    // With rounds the list is empty and nothing happens here.
    for (UIFormType screen : isAll ? AllScreens() : screens) Visit(game, screen, isAll ? glimpse : settled);
    // The first talk and the stretches at home count as well, not just the screens asked for.
    return game.HadFramesOver(longest) ? 1 : 0;
}
