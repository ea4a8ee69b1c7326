/*
 * Drives the home page by taps and simulated time: tasks are bought, their choices confirmed or
 * cancelled, finished ones reopened, and the game restarted in the middle of a choice. Saved
 * player data and the test story are set before StartAtHome(), coins and levels after it. Buy()
 * then sends the page into a task, and HasButtons() becoming true is the sign that the task has
 * run to its end and the page can be used again.
 */
#include "engine/assets/assets.h"
#include "engine/core/rectangle.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/dressup/tasks/main_page_task_check.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

struct MainPageTest : GameTest
{
    static MainPageUI& Page() { return *UIExtension::Get<MainPageUI>(UIFormType::MainPageUI); }
    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static DressUpManager& Manager() { return DressUpManager::Instance(); }

    // Buys a task without the dialog that sells it.
    static void Buy(DressUpTaskItem task)
    {
        // Callers add coins beforehand, so that this succeeds. A failed ASSERT_TRUE leaves just
        // this function and not the test that called it.
        ASSERT_TRUE(Manager().RemoveTask(task));
        Page().RouteToSkinView(task);
    }
    // Either button will do: 3MatchBtn belongs to the home view, BackToMainBtn to the view that
    // dressIconBtn opens, and a task can end in both.
    static bool HasButtons() { return Element("MainPageUI/3MatchBtn") || Element("MainPageUI/BackToMainBtn"); }
    static float ShownProgress() { return Element("MainPageUI/imgTaskProgress")->Get<Image>()->FillAmount(); }
    static std::string Hair() { return Player().GetSkinPath(1, ChangeSectionTypeMakeUp, MakeUpTypeHair); }
};

TEST_F(MainPageTest, ShowsTheCharacterAndOpensTheSettings)
{
    StartAtHome();
    ASSERT_TRUE(Page().CurrentMixSkinManager());
    EXPECT_TRUE(Page().CurrentMixSkinManager()->Owner().IsActive());
    Tap("MainPageUI/SettingBtn");
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::SettingUI));
}

TEST_F(MainPageTest, ATaskLeadsBackToThePageWhateverItBrings)
{
    UseTestStory();
    StartAtHome();
    Player().AddCoin(1000, false);
    auto home = Constant::Config::DressUpScene;
    // Each pair is a chapter and its number of tasks. {1, 5} lets the inner loop buy four, done =
    // 1 to 4.
    for (auto [chapter, tasks] : {std::pair(1, 5), {2, 9}, {3, 3}}) {
        Player().SetChapterID(chapter);
        Manager().SwitchChapterOrTaskGroup(true, false);
        // Home is entered from home, after the chapter and its task list were switched, so the
        // page starts again with the new chapter.
        ProcedureBase::Current()->SwitchScene(home, false, false, false, home, -1);
        Run(1);
        for (int done = 1; done < tasks; ++done) { // the last one ends the chapter
            // A copy, because the task is still read after Buy() has run, when the list may have
            // changed.
            DressUpTaskItem task = Manager().CurrentTaskList.at(0);
            Buy(task);
            Run(0.2);
            if (task.Task->TaskType == TaskTypeNormal) {
                // A normal task brings a choice, and the buttons have to stay away until it is
                // confirmed.
                EXPECT_FALSE(HasButtons()) << task.Task->Name;
                Tap("MainPageUI/TaskSkinCell");
                Tap("MainPageUI/confirmBtn");
            }
            using enum UIFormType;
            // Other tasks may open one of these forms. Closing it stands in for playing it, and
            // the loop doesn't need to know which one came up.
            for (auto game : {BookDinnerDialog, NailArtDialog, PumpkinDialogDialog, SpecialTaskCommonDialog,
                              SpecialClickTaskDialog})
                UIExtension::CloseUIForm(game);
            RunUntil([] { return HasButtons(); }, 30);
            Run(2); // the spark flies to the button
            // done starts at 1 again in each chapter, so this also checks that the switch emptied
            // the list of finished tasks.
            EXPECT_EQ(Player().Model().FinishTaskIDs.size(), static_cast<size_t>(done));
            EXPECT_EQ(ShownProgress(), MainPageTaskCheck::GetChapterTaskProgress()) << task.Task->Name;
            EXPECT_TRUE(Element("catObj")); // the cat is back, which is hidden while the camera is close to her
        }
    }
}

TEST_F(MainPageTest, TheDogIsAwayWhileTheCameraIsCloseToHer)
{
    struct Case
    {
        int task;
        double until; // s, from the purchase
    };

    // The first number is a task id, the second the moment to look: task 2 after 0.1 s, task 49
    // after 1 s.
    constexpr Case washedFace{2, 0.1}, shavedLegs{49, 1};
    Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(5)));
    StartAtHome();
    for (auto [id, until] : {washedFace, shavedLegs}) {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
        // The page is sent to the task directly, without RemoveTask(), so the task needn't be
        // among the current ones.
        Page().RouteToSkinView({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
        Run(until);
        EXPECT_FALSE(Element("catObj")) << task->Name;
        RunUntil([] { return HasButtons(); }, 10);
        EXPECT_TRUE(Element("catObj")) << task->Name;
    }
}

TEST_F(MainPageTest, WhatAClosedScreenHasShownLeavesMemory)
{
    StartAtHome();
    // Gives the work that follows a start time to end, so that releasing seen later can be put
    // down to the closed shop.
    Run(15);
    UIExtension::OpenUIForm(UIFormType::ShopDialog);
    Run(1);
    EXPECT_FALSE(Assets::IsReleasing());
    UIExtension::CloseUIForm(UIFormType::ShopDialog);
    bool isReleased = false;
    // Releasing may be over quickly, so it is looked for every 0.02 s and remembered. A single
    // look after 2 s could miss it.
    for (double time = 0; time < 2; time += 0.02) {
        Run(0.02);
        isReleased |= Assets::IsReleasing();
    }
    EXPECT_TRUE(isReleased);
}

TEST_F(MainPageTest, AChoiceThatWasPaidForCantGetLost)
{
    TestFolder folder;
    // The preferences need a folder of their own here, because Restart() reads them from it again.
    Preferences::Open(folder / "player");
    UseTestStory();
    StartAtHome();
    Player().AddCoin(1000, false);
    Buy(Manager().CurrentTaskList.front());
    Run(0.2);
    EXPECT_TRUE(Element("MainPageUI/ChangeSkinView"));
    EXPECT_FALSE(Element("MainPageUI/DiamondCurrentCell")); // a tap on it would open the shop over the choice

    // Waits until the purchase is on disk; the restart knows just what was written there.
    Preferences::FlushAndWait();
    Restart(folder / "player");
    // Screen size and story are set anew after each restart, before the page is built.
    Screen::SetSize(375, 812);
    UseTestStory();
    StartAtHome();
    // Nothing was bought since the restart, so these taps work only if the paid choice was offered
    // again.
    Tap("MainPageUI/TaskSkinCell");
    Tap("MainPageUI/confirmBtn");
    RunUntil([] { return HasButtons(); });

    Preferences::FlushAndWait();
    Restart(folder / "player");
    Screen::SetSize(375, 812);
    UseTestStory();
    StartAtHome();
    // Once confirmed, the choice doesn't come back: the buttons are there right after the start.
    EXPECT_TRUE(HasButtons());
}

TEST_F(MainPageTest, ASeasonDoesntBeginOverAChoice)
{
    constexpr int levelOfSeasons = 27;
    auto seasonIsDue = [] { EventManager::Instance().NotifyEvent(Constant::Event::FantasyPassInfoUpdate); };
    UseTestStory();
    StartAtHome();
    Player().AddCoin(1000, false);
    Buy(Manager().CurrentTaskList.front());
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(levelOfSeasons);
    // Testing mode is off for both notifications. The second one shows that the dialog can open
    // this way, so in the first it must be the open choice that holds it back.
    UITesting::Set(false);
    seasonIsDue();
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::CorvelleSeasonOpenOverDialog));
    Tap("MainPageUI/TaskSkinCell");
    Tap("MainPageUI/confirmBtn");
    UITesting::Set(true); // keeps her from talking
    RunUntil([] { return HasButtons(); }, 30);
    UITesting::Set(false);
    seasonIsDue();
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::CorvelleSeasonOpenOverDialog));
}

TEST_F(MainPageTest, WhatAFinishedTaskBroughtCanBeChosenAgain)
{
    UseTestStory();
    StartAtHome();
    Player().AddCoin(1000, false);
    // Marks task 1 as finished without buying it, so that its choice is listed in the dressing
    // view.
    Player().AddFinishTask(1);
    std::string before = Hair();

    float home = Element("MainPageUI/3MatchBtn")->Position().y;
    Tap("MainPageUI/dressIconBtn");
    Run(0.35); // while the panels still slide
    Page().ClickBackToHomeBtn();
    Run(1);
    // Going back in the middle of the slide must not leave the button off its place.
    EXPECT_NEAR(Element("MainPageUI/3MatchBtn")->Position().y, home, 0.001f);

    Tap("MainPageUI/dressIconBtn");
    Run(1.2);
    EXPECT_FALSE(Element("MainPageUI/3MatchBtn"));
    EXPECT_TRUE(Element("MainPageUI/LockIcon")); // no clothes were chosen yet
    Tap("MainPageUI/makeUp");
    Run(0.5);
    EXPECT_FALSE(Element("MainPageUI/LockIcon"));
    Vec3 place = Element("MainPageUI/HomeTaskCell")->Position();
    // A second tap on the section that is already open must not move its cells.
    Tap("MainPageUI/makeUp");
    Run(0.5);
    EXPECT_EQ(Element("MainPageUI/HomeTaskCell")->Position(), place);
    // Cancelling comes first: once a choice is kept, the hair differs from before for good, and a
    // cancelled one could no longer be told apart.
    for (bool isKept : {false, true}) {
        Tap("MainPageUI/HomeTaskCell");
        Run(0.2);
        Tap("MainPageUI/TaskSkinCell");
        Tap(isKept ? "MainPageUI/confirmBtn" : "MainPageUI/SkinViewCancelBtn");
        RunUntil([] { return HasButtons(); });
        EXPECT_EQ(Hair() != before, isKept);
    }
    Tap("MainPageUI/BackToMainBtn");
    Run(1);
    EXPECT_TRUE(Element("MainPageUI/3MatchBtn"));
}

TEST_F(MainPageTest, DyedHairCanBeDyedAgain)
{
    StartAtHome();
    auto tasks = GameEntry::DataTable()->Get<DRTasks>().Rows();
    // Looks for a task whose first skin relies on a hair path, which is how a dye is told from
    // other tasks.
    auto dye = std::ranges::find_if(tasks, [](DRTasks* task) {
        auto skins = DressUpManager::SkinsOf(*task);
        return !skins.empty() && skins[0]->RelySkinPath.starts_with("hair/");
    });
    // Has to stop the test, since the iterator is dereferenced next.
    ASSERT_TRUE(dye != tasks.end());
    auto colours = DressUpManager::SkinsOf(**dye);
    // She already wears the first of the colours, and the choice has to open all the same.
    Player().SetSkinPath(1, ChangeSectionTypeMakeUp, MakeUpTypeHair, colours[0]->SkinPath);
    Page().CurrentMixSkinManager()->ResetLastSkins();
    Player().AddFinishTask((*dye)->Id);
    Tap("MainPageUI/dressIconBtn");
    Run(1.2);
    Tap("MainPageUI/makeUp");
    Run(0.5);
    Tap("MainPageUI/HomeTaskCell");
    Run(0.2);
    EXPECT_TRUE(Element("MainPageUI/TaskSkinCell"));
}

TEST_F(MainPageTest, AGiftCountsAWholeDayInHoursAndAStreakInDays)
{
    StartAtHome();
    auto& gift = NewPlayerGiftManager::Instance();
    auto& streak = StreakWinManager::Instance();
    auto label = [](std::string_view path) {
        return Page().Owner().Find(path)->Find("pill/label")->Get<Text>()->GetText();
    };
    // Exactly 86'400 s is still 24:00:00 for the gift but already a day for the streak; one second
    // more is a day for both. 3'661 s is 1 h, 1 min and 1 s. The negative time leaves the labels
    // as they were, so its row must follow the one whose text it repeats.
    for (auto [seconds, ofGift, ofStreak] : {std::tuple(86'400.0f, "24:00:00", "1d 0h"),
                                             {86'401.0f, "1d 0h", "1d 0h"},
                                             {3'661.0f, "01:01:01", "01:01:01"},
                                             {-999.0f, "01:01:01", "01:01:01"}}) {
        // Tells the listeners a time directly, without waiting for a countdown to reach it.
        gift.OnCountDown.Tell(seconds);
        streak.OnCountDown.Tell(seconds);
        EXPECT_EQ(label("ref/LeftIAPArea/newPlayerGiftEntrance"), ofGift);
        EXPECT_EQ(label("ref/RightArea/WinStreak"), ofStreak);
    }
}

} // namespace
} // namespace NerioGame
