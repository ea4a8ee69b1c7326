/*
 * Checks the directory of chapters, opened either from home or after a finished task. StandIn puts
 * the player into a chapter, Open shows the page, and States sums up the chapter cells of the
 * chosen character as words to compare. When the page comes from a task, a mask blocks input while
 * the finished chapter gives way to the next, so those tests wait for IsBlocked to turn false
 * before they tap.
 */
#include <algorithm>

#include <gmock/gmock.h>

#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/tasks/task_dialog.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/directory/story_chapter_cell.h"
#include "game/story/directory/story_character_cell.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/story/procedure_story.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;

// The story has three parts. The first and the last are Mila's. The second is Juna's and offers the third one at its
// end.
class StoryDirectoryTest : public GameTest
{
protected:
    static constexpr auto form = UIFormType::StoryCharacterDirSystemUI;

    StoryDirectoryTest()
    {
        // The test story is put in place before the game starts, so that home already runs on it.
        UseTestStory();
        StartAtHome();
        UITesting::Set(false);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    void StandIn(int chapter)
    {
        Player().StroyLineHistroy.assign(Player().StoryLineConfig.begin(),
                                         std::ranges::find(Player().StoryLineConfig, chapter) + 1);
        StoryLineManager::Instance().SetCurrentStoryPart(chapter);
        DressUpManager::Instance().SwitchChapterOrTaskGroup(true, false);
    }
    void Open(const StoryDirOpenData& data)
    {
        UIExtension::OpenUIForm(form, data);
        Run(0.5);
    }
    // The page must be open. It owns the cells and these are plain pointers, so the tests fetch
    // them anew for each use.
    template<class T> static std::vector<T*> Cells()
    {
        std::vector<T*> cells;
        auto page = UIExtension::GetUIForm(form);
        for (T* cell : page->Owner().GetAllBelow<T>()) cells.push_back(cell);
        return cells;
    }
    // What each chapter offers: "locked", "play", "again" or nothing
    static std::vector<std::string> States()
    {
        std::vector<std::string> states;
        for (auto* cell : Cells<StoryChapterCell>()) {
            auto shows = [&](auto part) { return cell->Owner().Find(part)->IsActive(); };
            // Being locked wins over the buttons, and an empty word means that neither button is
            // active.
            states.push_back(cell->IsLockedState()   ? "locked"
                             : shows("playButton")   ? "play"
                             : shows("replayButton") ? "again"
                                                     : "");
        }
        return states;
    }
    static bool IsBlocked() { return static_cast<bool>(Element("StoryCharacterDirSystemUI/clickBlockMask")); }
    static bool IsInStory() { return GameEntry::Procedure()->Is<ProcedureStory>(); }
};

TEST_F(StoryDirectoryTest, FromHomeItShowsHowFarThePlayerIs)
{
    // In chapter 3 Mila's column holds part 1, which is done, and part 3, which is current; Juna's
    // holds just part 2.
    StandIn(3);
    int closed = 0;
    Open({.Source = StoryDirOpenData::FromHome, .OnCloseCallback = Bind(this, [&closed] { ++closed; })});
    EXPECT_THAT(States(), ElementsAre("again", "play", "locked")); // the last one stands for what isn't written yet
    Cells<StoryCharacterCell>().at(1)->Click();
    EXPECT_THAT(States(), ElementsAre("again"));
    Cells<StoryCharacterCell>().at(0)->Click();
    Run(1);
    // The player is in this chapter already, so playing it from home merely closes the page: no
    // story starts, and the callback runs once.
    Cells<StoryChapterCell>().at(1)->PlayChapter();
    Run(2);
    EXPECT_FALSE(IsOpen(form));
    EXPECT_FALSE(IsInStory());
    EXPECT_EQ(closed, 1);

    DressUpManager::Instance().CurrentConfigModel->isToBeContinue = true;
    Open({.Source = StoryDirOpenData::FromHome});
    EXPECT_THAT(States(), ElementsAre("again", "", "locked"));
}

TEST_F(StoryDirectoryTest, AfterAChapterTheNextOneOpensAndBegins)
{
    StandIn(2);
    auto& chapters = DressUpManager::Instance();
    DressUpTaskItem door{.Task = GameEntry::DataTable()->Get<DRTasks>().Find(19)};
    chapters.CurrentTaskList = {door};
    // The index of the last section, so that the door is the last task of chapter 2.
    Player().TaskListGroupID = static_cast<int32_t>(chapters.CurrentConfigModel->sections.size()) - 1;
    Player().FinishTaskIDs = {11};
    std::string order;
    StoryDirOpenData data{.Source = StoryDirOpenData::FromTask, .TaskItem = door};
    // Both callbacks note the chapter at the moment they run, which shows that the player moves
    // from 2 to 3 after the close callback and before the play callback.
    data.OnCloseCallback = Bind(this, [&] { order += std::to_string(Player().ChapterID) + " closed, "; });
    data.OnPlayCallback = Bind(this, [&] { order += std::to_string(Player().ChapterID) + " begins"; });
    Open(data);
    EXPECT_THAT(States(), ElementsAre("again", "locked", "locked"));
    EXPECT_TRUE(IsBlocked());
    RunUntil([] { return !IsBlocked(); }, 5);
    EXPECT_THAT(States(), ElementsAre("again", "play", "locked"));
    EXPECT_EQ(Preferences::GetInt("has_shown_dir_sys_finger_guide"), 1);
    // Looking into Juna's column and back into Mila's must neither finish the door's task nor lose
    // the way to play.
    for (size_t other : {1, 0}) Cells<StoryCharacterCell>().at(other)->Click();
    Run(1);
    EXPECT_EQ(Element("StoryCharacterDirSystemUI/ProgressText")->Get<Text>()->GetText(), "75%");
    EXPECT_THAT(Player().FinishTaskIDs, ElementsAre(11));

    Tap("StoryCharacterDirSystemUI/playButton");
    EXPECT_EQ(order, "2 closed, 3 begins");
    RunUntil(IsInStory, 10);
}

TEST_F(StoryDirectoryTest, ADoorThatWasPaidAlreadyLeadsNowhere)
{
    StandIn(2);
    DressUpTaskItem door{.Task = GameEntry::DataTable()->Get<DRTasks>().Find(19)};
    // With the door missing from the current tasks, the play button must not move the player on to
    // chapter 3.
    DressUpManager::Instance().CurrentTaskList.clear();
    Open({.Source = StoryDirOpenData::FromTask, .TaskItem = door});
    RunUntil([] { return !IsBlocked(); }, 5);
    Tap("StoryCharacterDirSystemUI/playButton");
    Run(3);
    EXPECT_FALSE(IsInStory());
    EXPECT_EQ(Player().ChapterID, 2);
}

TEST_F(StoryDirectoryTest, WithinAColumnTheFinishedChapterIsStampedFirst)
{
    // Without part 2, parts 1 and 3 follow each other in the same column. The line is changed
    // before StandIn, which copies from it.
    Player().StoryLineConfig = {1, 3};
    StandIn(1);
    Open({.Source = StoryDirOpenData::FromTask});
    EXPECT_THAT(States(), ElementsAre("", "locked", "locked"));
    // With the 0.5 from Open, 1.4 have passed: the stamp is visible while the mask still holds
    // input back.
    Run(0.9);
    EXPECT_TRUE(Cells<StoryChapterCell>().at(0)->Owner().Find("completeArea")->IsActive());
    EXPECT_TRUE(IsBlocked());
    RunUntil([] { return !IsBlocked(); }, 5);
    EXPECT_THAT(States(), ElementsAre("", "play", "locked"));
}

// The replayed chapter ends with its finish scene, and goes on with the second one.
TEST_F(StoryDirectoryTest, AReplayComesBackToTheDirectoryAndKeepsTheTasks)
{
    StandIn(3);
    Player().FinishTaskIDs = {1};
    Open({.Source = StoryDirOpenData::FromHome});
    Cells<StoryChapterCell>().at(0)->ReplayChapter();
    EXPECT_FALSE(Element("StoryCharacterDirSystemUI/panel"));
    for (int part = 1; part <= 2; ++part) {
        RunUntil(IsInStory, 20);
        Run(0.5);
        ProcedureStory::SkipPresent();
        RunUntil([] { return !IsInStory(); }, 10);
    }
    Run(2);
    // -1 means that no chapter is being replayed any more.
    EXPECT_EQ(StoryDirectoryModel::Instance().ReplayChapterId, -1);
    EXPECT_EQ(Player().ChapterID, 3);
    EXPECT_THAT(Player().FinishTaskIDs, ElementsAre(1));
    EXPECT_EQ(Player().DiamondCount, 0); // the reward was paid the first time
    Tap("StoryCharacterDirSystemUI/closeButton");
    Run(0.5);
    EXPECT_FALSE(IsOpen(form));
}

// A player who leaves the list without playing keeps the task, and doesn't pay for it.
TEST_F(StoryDirectoryTest, TheWayToTheNextChapterStaysOpen)
{
    StandIn(2);
    DressUpManager::Instance().CurrentTaskList = {{.Task = GameEntry::DataTable()->Get<DRTasks>().Find(19)}};
    Player().ShownTaskCost["19"] = 30;
    Player().CoinCount = 50;
    // The first round leaves by the close button, and the check at the top of the second finds the
    // 50 coins still there. The second round plays and pays the cost of 30, which leaves 20.
    for (std::string_view button : {"closeButton", "playButton"}) {
        EXPECT_EQ(Player().CoinCount, 50);
        Tap("MainPageUI/BottomMainArea/TaskBtn");
        Run(1);
        UIExtension::Get<TaskDialog>(UIFormType::TaskDialog)->TaskCellList().GetItem(0)->Click();
        // The mask has to be seen first: waiting for its absence alone could succeed before it has
        // appeared.
        RunUntil([] { return IsOpen(form) && IsBlocked(); }, 5);
        RunUntil([] { return !IsBlocked(); }, 5);
        Tap("StoryCharacterDirSystemUI/" + std::string(button));
        Run(0.5);
        EXPECT_FALSE(IsOpen(form));
    }
    EXPECT_EQ(Player().CoinCount, 20);
    RunUntil(IsInStory, 10);
}

} // namespace
} // namespace NerioGame
