/*
 * Tests the dialog that sells tasks: paying, the stamp on a sold task, the advert that brings
 * missing coins, and what appears when coins or tasks run out. OpenWith() replaces the open tasks,
 * their prices and the coins, so the expected sums can be worked out by hand, while Open() shows
 * the dialog again in whatever state a test has made. Rows count from 0 and tasks from 1, so right
 * after OpenWith() Cell(1) sells task 2.
 */
#include "game/home/tasks/task_dialog.h"

#include <gmock/gmock.h>

#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_browser.h"
#include "engine/ui/canvas.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/tasks/task_dlg_data.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/tasks/task_coin_ad_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;

// Choices 1, 2 and 3 cost 100, 200 and 300 coins.
struct TaskDialogTest : GameTest
{
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    void OpenWith(int coins)
    {
        UseTestStory();
        StartAtHome();
        auto& open = DressUpManager::Instance().CurrentTaskList;
        // Cleared after the start, which has filled the list with the tasks of the story.
        open.clear();
        for (int id = 1; id <= 3; ++id) {
            auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
            open.push_back({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
            // Fixes the price under the task's id as text, so the sums don't depend on the data
            // table.
            Player().ShownTaskCost[std::to_string(id)] = 100 * id;
        }
        Player().CoinCount = coins;
        Open();
        Run(0.5);
    }
    void Open()
    {
        UIExtension::OpenUIForm(UIFormType::TaskDialog, TaskDlgData{"home_page"});
        Step();
    }
    static Ref<TaskDialog> Dialog() { return UIExtension::Get<TaskDialog>(UIFormType::TaskDialog); }
    static Ref<TaskCell> Cell(int index) { return Dialog()->TaskCellList().GetItem(index); }
    static std::vector<int> Shown()
    {
        std::vector<int> tasks;
        for (int i = 0; i < Dialog()->TaskCellList().ShownCount(); ++i) tasks.push_back(Cell(i)->Item().Task->Id);
        return tasks;
    }
};

TEST_F(TaskDialogTest, ATaskIsBoughtOnceAndStampedAtTheNextOpening)
{
    OpenWith(250);
    // Two of the three open tasks have a row. Task 3 moves up once another is sold.
    ASSERT_THAT(Shown(), ElementsAre(1, 2));
    // The coin display has to be drawn above the dialog, so that she sees what she can spend.
    EXPECT_GT(Element("MainPageUI/ValueArea/CoinCurrentCell")->Get<Canvas>()->Order(), Dialog()->Depth());
    Cell(1)->Click();
    Run(0.1);
    Tap("TaskDialog/CellContain/TaskCell/Button"); // too late: the coins for the other task are flying
    RunUntil([] { return !IsOpen(UIFormType::TaskDialog); }, 2);
    // 250 - 200 = 50: the second tap has neither taken coins nor bought task 1.
    EXPECT_EQ(Player().CoinCount, 50);
    EXPECT_THAT(Player().FinishTaskIDs, ElementsAre(2));

    Open();
    // The sold task keeps its row, the second one, until it is stamped, but has no button to buy
    // it again.
    EXPECT_FALSE(Element("TaskDialog/CellContain")->Child(1)->Find("Button")->IsActive());
    Run(1); // the stamp falls
    // This doesn't shut the dialog yet: it is still open 1.5 s later, with task 3 in place of task
    // 2. The tap on the close button then does.
    Dialog()->OnClickCloseBtn();
    Run(1.5);
    ASSERT_TRUE(IsOpen(UIFormType::TaskDialog));
    EXPECT_THAT(Shown(), ElementsAre(1, 3));
    Tap("TaskDialog/Panel/closeButton");
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::TaskDialog));
}

TEST_F(TaskDialogTest, TheGuideToTheNextTaskLightsItsRow)
{
    OpenWith(300);
    Cell(0)->Click();
    RunUntil([] { return !IsOpen(UIFormType::TaskDialog); }, 2);
    // The guide depends on this status, so it is set before the dialog opens again.
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::TaskItemClick2);
    Open();
    RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); }, 5);
    ASSERT_THAT(Shown(), ElementsAre(2, 3));
    auto guide = UIExtension::GetUIForm(UIFormType::NewUserGuideUI);
    Box light = guide->GetBelow<MultiRect>()->Rects().at(0);
    Box row = Cell(0)->Rect()->BoundsIn(*guide->Rect());
    // The light is given in fractions of the guide's size, the row in units from its centre. With
    // a height of 800, a light at 0.75 lies at (0.75 - 0.5) * 800 = 200.
    EXPECT_NEAR((light.Centre().y - 0.5f) * guide->Rect()->Size().y, row.Centre().y, 0.5f);
}

TEST_F(TaskDialogTest, AnAdvertBringsTheCoinsForTheLastTask)
{
    OpenWith(99);
    Dialog()->Close(true);
    auto& open = DressUpManager::Instance().CurrentTaskList;
    auto& offers = TaskCoinAdManager::Instance();
    open.resize(2);
    StoryLineManager::Instance().SetCurrentStoryPart(2);
    auto& adverts = device::DesktopAdverts::Current();
    // No offer while two tasks are open, even though 99 coins buy neither.
    EXPECT_FALSE(offers.CanInsertAdCoinCell(open));
    Player().CoinCount = 100;
    // No offer for a single task either, if the coins suffice for it.
    EXPECT_FALSE(offers.CanInsertAdCoinCell({open[0]}));
    Player().CoinCount = 99;

    open.resize(1);
    Open();
    // With one task left and a coin missing, the advert gets a row of its own below the task.
    ASSERT_EQ(Dialog()->TaskDataList().size(), 2u);
    // Decides beforehand that one advert will end with a reward.
    adverts.ends.Add(device::AdvertEnd::Rewarded, 1);
    Cell(1)->Click();
    Run(0.5);
    Dialog()->Close(true);
    Run(2);
    Tap("CommonRewardDialog/Background");
    Run(3);
    // 99 coins and the 100 from the advert.
    EXPECT_EQ(Player().CoinCount, 199);

    Player().CoinCount = 0;
    // An advert has to be loaded again, or the checks below could fail for want of one instead of
    // for the time.
    adverts.Load("RewardVideo", TaskCoinAdManager::placement);
    Run(0.2);
    // The waits add up: after 170 s it is too early, after 170 + 10 = 180 s it is offered.
    auto isOfferedAfter = [&](double seconds) {
        wallClock.utc = wallClock.utc + engine::TimeSpan::FromSeconds(seconds);
        return offers.CanInsertAdCoinCell(open);
    };
    EXPECT_FALSE(isOfferedAfter(170));
    EXPECT_TRUE(isOfferedAfter(10));
    // With the offer shown in the dialog above, these two make three.
    for (int i = 0; i < 2; ++i) offers.CountAdTaskCellShown();
    EXPECT_FALSE(isOfferedAfter(200)); // it is offered three times a day
    EXPECT_TRUE(isOfferedAfter(86'400));
}

TEST_F(TaskDialogTest, WhatLeadsOnWithoutAGiftSaysWhereItWaits)
{
    OpenWith(100);
    EXPECT_FALSE(Element("TaskDialog/CellContain/giftNote"));
    Dialog()->Close(true);
    constexpr int door = 19;
    // The entry has no skins, unlike those made by OpenWith(), and it is the one that gets the
    // note.
    DressUpManager::Instance().CurrentTaskList = {{.Task = GameEntry::DataTable()->Get<DRTasks>().Find(door)}};
    Open();
    Run(0.5);
    EXPECT_TRUE(Element("TaskDialog/CellContain/giftNote"));
}

TEST_F(TaskDialogTest, NoGiftIsPromisedWhereTheStoryIsToBeContinued)
{
    OpenWith(100);
    EXPECT_TRUE(Element("TaskDialog/Panel/TaskProgressView"));
    Dialog()->Close(true);
    // Set while the dialog is closed, so that the next opening has to take it into account.
    DressUpManager::Instance().CurrentConfigModel->isToBeContinue = true;
    Open();
    Run(0.5);
    EXPECT_FALSE(Element("TaskDialog/Panel/TaskProgressView"));
}

TEST_F(TaskDialogTest, AfterTheLastTaskOfAllMoreIsPromised)
{
    StartAtHome();
    Player().IsReachAllStroyEnd = true;
    Player().TaskListGroupID = 2;
    // With no task left, opening the dialog has to lead to the promise of more instead.
    DressUpManager::Instance().CurrentTaskList.clear();
    Open();
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::TaskDialog));
    Tap("ToBeContinueDialog/panel/closeButton");
    Run(0.5);
    FBRemoteConfigManager::Instance().newChapterStoryHasUpdate =
        R"({"Android":{"checkUpdate":1,"latestChapter":1000}})"; // a newer version of the game has this chapter
    Tap("MainPageUI/BottomMainArea/TaskBtn");
    Run(0.5);
    Tap("ToBeContinueDialog/words/button");
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::ToBeContinueDialog));
    EXPECT_EQ(device::DesktopBrowser::Current().calls.size(), 1u);
}

TEST_F(TaskDialogTest, CoinsThatWentElsewhereMeanwhileBuyNothing)
{
    OpenWith(100);
    Cell(0)->Click();
    Run(0.5);
    // The coins are still flying and the price isn't taken yet. Taking 100 from these 40 would
    // leave a debt, so the purchase has to fail and change nothing.
    Player().CoinCount = 40;
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::NotEnoughCoinDialog));
    EXPECT_EQ(Player().CoinCount, 40);
    EXPECT_TRUE(Player().FinishTaskIDs.empty());
}

TEST_F(TaskDialogTest, WhoLacksACoinIsLedIntoALevel)
{
    // One coin short of the cheapest task.
    OpenWith(99);
    Tap("TaskDialog/CellContain/TaskCell/Button");
    Run(0.5);
    ASSERT_TRUE(IsOpen(UIFormType::NotEnoughCoinDialog));
    EXPECT_EQ(Player().CoinCount, 99);
    Tap("NotEnoughCoinDialog/panel/playButton");
    Run(0.7);
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
    EXPECT_FALSE(IsOpen(UIFormType::TaskDialog));
}

} // namespace
} // namespace NerioGame
