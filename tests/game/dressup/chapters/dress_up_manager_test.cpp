/*
 * Takes the story's dress-up chapters through their course: tasks are bought, one group of tasks
 * follows another, a chapter ends and the next one opens. The fixture writes small tables and two
 * chapter files. The tests then set the player's model by hand and call the manager's two steps.
 * CheckNeedSwitchTaskList moves the story on once the open tasks are done, and
 * SwitchChapterOrTaskGroup builds the open list anew from what the model says. Events are kept as
 * notes, so a test can tell what was announced and how often.
 */
#include "game/dressup/chapters/dress_up_manager.h"

#include <gmock/gmock.h>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_story_line.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/wardrobe_history.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "tests/game/dressup/dressing_fixture.h"
#include "tests/harness/game/bought.h"

namespace NerioGame {
namespace {

using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

// A story of three parts. Tasks 1 to 4 cost 300 coins, task 5 is free.
struct DressUpManagerTest : DressingFixture
{
    DressUpManagerTest()
    {
        std::vector<DRTasks> tasks;
        for (int id = 1; id <= 5; ++id) {
            // Each task offers the skin with its own number and skin 99. The skins table below
            // knows only 1 and 2, so 99 is dropped from what a task shows, and tasks 3 to 5 have
            // no skin that can be found.
            tasks.push_back(Task(id, 0, DressUpTypeDress, {id, 99}));
            tasks.back().UnlockCost = id < 5 ? 300 : 0;
        }
        LoadTable(tasks);
        LoadTable<DRSkins>({SkinOf(1, "dress/d1", 0, 3), SkinOf(2, "dress/d2", 0, 3)});
        LoadTable<DRCharacters>({Character(1, 0), Character(2, 1)});
        LoadTable<DRStoryTaskDB>({Part(1), Part(2), Part(3)});
        LoadTable<DRStoryLine>({Line("1-2-3")});
        SetChapter(1, R"({"characterID": 1, "sections": [{"list": [{"taskId": 1}, {"taskId": 2}]},
                          {"list": [{"taskId": 3}]}, {"list": [{"taskId": 4}]}]})");
        // Part 3 gets no chapter file here, though the story line names it. The test that goes
        // there writes its own.
        SetChapter(2, R"({"characterID": 2, "resetSkinsData": true, "sections": [{"list": [{"taskId": 5}]}]})");
        // A bought task brings 410 and a change of group brings 401. TakeNotes hands out what was
        // noted since it was last asked.
        for (int event : {401, 410}) {
            EventManager::Instance().AddEventListener(EventId<>{event},
                                                      Bind(this, [event] { Note(std::to_string(event)); }));
        }
        Player().SetChapterID(1);
        Player().SetSceneStatus(UserModel::DressUp);
        StoryLineManager::Instance();
    }
    static DRCharacters Character(int id, int hasOwnFinish)
    {
        DRCharacters row;
        row.Id = id;
        row.HasOwnFinishAnimation = hasOwnFinish;
        return row;
    }
    static DRStoryTaskDB Part(int id)
    {
        DRStoryTaskDB row;
        row.Id = id;
        row.ChapterFilePath = Format("{0}.json", id);
        row.StoryAssetsPath = "-1.0";
        return row;
    }
    static DRStoryLine Line(std::string parts)
    {
        DRStoryLine row;
        row.Id = 1;
        row.StoryLine = std::move(parts);
        return row;
    }
    // The file name has to match the ChapterFilePath that Part() gives, or the manager won't find
    // the chapter. Writing a part again replaces its text.
    void SetChapter(int part, std::string_view config)
    {
        Write(Format("GameMain/ArtResources/DataTables/{0}.json", part), config);
    }

    DressUpManager& Manager() { return DressUpManager::Instance(); }
    std::vector<int> Open()
    {
        std::vector<int> ids;
        for (auto& item : Manager().CurrentTaskList) ids.push_back(item.Task->Id);
        return ids;
    }
    void BuyAll()
    {
        // The item is copied because RemoveTask takes it out of the very list it comes from.
        // ASSERT_TRUE leaves the function on a failure, so a task that can't be bought doesn't
        // keep the loop running forever.
        while (!Manager().CurrentTaskList.empty())
            ASSERT_TRUE(Manager().RemoveTask(DressUpTaskItem(Manager().CurrentTaskList[0])));
    }
};

TEST_F(DressUpManagerTest, ABoughtTaskIsPaidOnceAtThePriceFirstShown)
{
    // The earlier purchase raises the price of a task from 300 to 400. Init shows the tasks at
    // that price, and it must hold after the purchase is set back to 0 below.
    BoughtBefore(GlobalVipDataManager::VIP_SHOP_ID);
    Model().CoinCount = 1000;
    Manager().Init();
    ASSERT_THAT(Open(), ElementsAre(1, 2));
    EXPECT_EQ(Manager().CurrentTaskList[0].Skins.size(), 1u); // the other one isn't in the table
    BoughtBefore(GlobalVipDataManager::VIP_SHOP_ID, 0);
    EXPECT_EQ(Manager().GetRealUnlockCost(1, 300, 0), 400);
    // A free task stays free and gets no surcharge.
    EXPECT_EQ(Manager().GetRealUnlockCost(5, 0, 0), 0);

    // A copy is needed here, since the second call must pass a task that has already left the
    // list. That call returns false and takes no coins: 1000 - 400 = 600, and 410 is noted a
    // single time.
    DressUpTaskItem first = Manager().CurrentTaskList[0];
    EXPECT_TRUE(Manager().RemoveTask(first));
    EXPECT_FALSE(Manager().RemoveTask(first));
    EXPECT_EQ(Model().CoinCount, 600);
    EXPECT_THAT(Model().FinishTaskIDs, ElementsAre(1));
    EXPECT_THAT(Open(), ElementsAre(2));
    EXPECT_EQ(TakeNotes(), "410");
    EXPECT_EQ(Manager().GetRealUnlockCost(1, 300, 0), 300); // it is forgotten
    EXPECT_FALSE(Model().ShownTaskCost.Contains("1"));
    // The order counts through all groups of the chapter: two tasks in the first, one in the
    // second, so task 4 comes fourth. An unknown task gives 0.
    EXPECT_EQ(Manager().GetTaskOrderById(4), 4);
    EXPECT_EQ(Manager().GetTaskOrderById(99), 0);
}

TEST_F(DressUpManagerTest, GroupsFollowOneAnother)
{
    Manager().Init();
    // Tasks 1 and 2 are still open, so nothing moves.
    EXPECT_FALSE(Manager().CheckNeedSwitchTaskList(true, true));
    EXPECT_EQ(Model().TaskListGroupID, 0);

    Model().FinishTaskIDs = {1, 2, 3};
    // The finished tasks were written straight into the model, so the open list has to be built
    // again before the manager can see that the group is done.
    Manager().SwitchChapterOrTaskGroup(false, false);
    Manager().CheckNeedSwitchTaskList(true, true);
    EXPECT_EQ(Model().TaskListGroupID, 1);
    // One call moves on by one group, even when the new group is already done. Task 3 was finished
    // beforehand, so group 1 opens empty and it takes another call to reach task 4 in group 2.
    EXPECT_THAT(Open(), IsEmpty());
    EXPECT_EQ(TakeNotes(), "401");
    Manager().CheckNeedSwitchTaskList(true, true);
    EXPECT_EQ(Model().TaskListGroupID, 2);
    EXPECT_THAT(Open(), ElementsAre(4));
    EXPECT_EQ(TakeNotes(), "401");
}

// However often it is asked, no part of the story is skipped.
TEST_F(DressUpManagerTest, AChapterEndsOnceAndKeepsItsOutfit)
{
    Manager().Init();
    // Groups are counted from 0, so this is the last one, with task 4 alone. Once it is bought the
    // chapter has nothing left.
    Model().TaskListGroupID = 2;
    Manager().SwitchChapterOrTaskGroup(false, false);
    Player().SetSkinPath(1, ChangeSectionTypeDressUp, DressUpTypeDress, "dress/d1");
    Player().SwitchCharacter(1);
    BuyAll();
    // The first call ends chapter 1. The later ones also return true, but the chapter must stay at
    // 2 and not run on to 3 while the story is being told.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Manager().CheckNeedSwitchTaskList(false, false));
    EXPECT_EQ(Model().ChapterID, 2);
    EXPECT_EQ(Stored().status, UserModel::Story);
    EXPECT_EQ(Player().GetCharacterModelInChapter(1)->dressSkin, "dress/d1");
    // During the talks the chapter number is already 2, but the talks still belong to the chapter
    // that has just ended.
    EXPECT_EQ(Manager().ChapterInTalks()->characterID, 1);
    Manager().SwitchChapterOrTaskGroup(false, false); // as when the game is started in the middle of the story
    EXPECT_EQ(Manager().ChapterInTalks()->characterID, 1);

    Player().SetSkinPath(2, ChangeSectionTypeDressUp, DressUpTypeDress, "dress/d2");
    Manager().SwitchChapterOrTaskGroup(true, false); // the talks before this chapter are over
    EXPECT_THAT(Open(), ElementsAre(5));
    EXPECT_THAT(Model().FinishTaskIDs, IsEmpty());
    // Chapter 2 has resetSkinsData set, so the dress put on character 2 just before is gone when
    // the chapter opens.
    EXPECT_EQ(Player().GetCharacter(2)->dressSkin, "");
    EXPECT_EQ(Manager().LastConfigModel->characterID, 1);
    Player().SetSceneStatus(UserModel::DressUp);
    EXPECT_EQ(Manager().ChapterInTalks()->characterID, 2); // for talks that are read again
}

TEST_F(DressUpManagerTest, AFinishSceneWaitsUntilItMayBegin)
{
    // An empty list of sections is a chapter that can be read and has no tasks left, unlike one
    // without any sections, which is an error.
    SetChapter(1, R"({"characterID": 1, "hasChapterFinishScene": true, "sections": []})");
    Manager().Init();
    Player().SwitchCharacter(2); // she has an ending of her own
    // Neither call reports a switch, and the chapter stays at 1 because the finish scene comes
    // first. The outfit is recorded for the chapter all the same.
    for (bool mayBegin : {false, true}) EXPECT_FALSE(Manager().CheckNeedSwitchTaskList(mayBegin, true));
    EXPECT_EQ(Model().ChapterID, 1);
    EXPECT_TRUE(Player().GetCharacterModelInChapter(1));
}

// They own what was worn at the end of a chapter. What else its tasks had offered is for sale.
TEST_F(DressUpManagerTest, PlayersFromBeforeTheWardrobeFindInItWhatTheyChose)
{
    std::vector<DRWardrobe> parts(2);
    for (int i : {0, 1}) {
        parts[i].Id = i + 1, parts[i].Show = 1;
        parts[i].SkinPathStory = Format("dress/d{0}", i + 1);
        parts[i].ExclusivePart = {0};
    }
    LoadTable(parts);
    CharacterModel worn;
    worn.characID = 1;
    worn.dressSkin = "dress/d2";
    Player().AddCharacterInChapter(1, worn);
    // Part 1 lies behind the player and part 2 is the current one, so only the tasks of part 1
    // count. They offered dresses 1 and 2, and the player ended in 2: part 2 is owned (1) and part
    // 1 is for sale (0).
    Model().StroyLineHistroy = {1, 2};
    Manager().Init();
    auto& wardrobe = WardrobeManager::Instance();
    EXPECT_TRUE(wardrobe.HasWardrobeId(1));
    EXPECT_EQ(wardrobe.GetUnlockPartState(1), 0);
    EXPECT_EQ(wardrobe.GetUnlockPartState(2), 1);
    // The part is taken away again to show that a second handover does nothing. Otherwise it would
    // come back here.
    wardrobe.LockPart(2);
    WardrobeHistory::SendOnce();
    EXPECT_FALSE(wardrobe.HasWardrobeId(2)); // once
}

TEST_F(DressUpManagerTest, WhatCantBeReadIsNoFinishedChapter)
{
    for (auto [text, error] : {std::pair("{", "can't be read"), std::pair("{}", "has no sections")}) {
        SetChapter(3, text);
        Model().FinishTaskIDs = {5};
        Model().TaskListGroupID = 0;
        StoryLineManager::Instance().SetCurrentStoryPart(2);
        Manager().SwitchChapterOrTaskGroup(false, false);
        EXPECT_TRUE(Manager().CheckNeedSwitchTaskList(false, false)); // on to part 3
        // The error has to be announced before the call that reads the chapter.
        ExpectError(error);
        Manager().SwitchChapterOrTaskGroup(true, false);
        Player().SetSceneStatus(UserModel::DressUp);
        EXPECT_TRUE(Manager().IsComingSoon());
        EXPECT_EQ(Manager().CurrentConfigModel->characterID, 2); // that of the last chapter that could be read
        EXPECT_FALSE(Manager().CheckNeedSwitchTaskList(true, true));
        EXPECT_EQ(Model().ChapterID, 3);
        // Task 5 stays finished while chapter 3 can't be opened. Its tasks are cleared only when a
        // readable chapter takes over, as at the end of this test.
        EXPECT_THAT(Model().FinishTaskIDs, ElementsAre(5));
        // The text that was read stays loaded under this path. Without the unload, the next round
        // and the update below would still get the old one.
        Assets::Unload("Assets/GameMain/ArtResources/DataTables/3.json");
    }
    SetChapter(3, R"({"characterID": 1, "sections": [{"list": [{"taskId": 1}]}]})"); // an update brings the chapter
    Manager().SwitchChapterOrTaskGroup(false, false);
    EXPECT_FALSE(Manager().IsComingSoon());
    EXPECT_THAT(Model().FinishTaskIDs, IsEmpty());
    EXPECT_THAT(Open(), ElementsAre(1));
}

TEST_F(DressUpManagerTest, DoneTasksOfferTheirChoicesAgain)
{
    Model().FinishTaskIDs = {2, 1};
    std::vector<int> ids;
    for (auto& item : Manager().GetUnlockedTaskList(ChangeSectionTypeDressUp)) ids.push_back(item.Task->Id);
    // Task 2 was finished first, yet the list comes out as 1, 2.
    EXPECT_THAT(ids, ElementsAre(1, 2));
    EXPECT_THAT(Manager().GetUnlockedTaskList(ChangeSectionTypeMakeUp), IsEmpty());
}

TEST_F(DressUpManagerTest, PartsOfTheWardrobeHaveSlots)
{
    // Parts 109 and 204 share slot 5. Both 102 and 7 give 0, so a 0 alone doesn't tell which of
    // the two was asked for.
    for (auto [part, type] : {std::pair(101, 3), {102, 0}, {109, 5}, {204, 5}, {210, 33}, {7, 0}})
        EXPECT_EQ(DressUpManager::GetWardrobeTypeBySkinType(part), type) << part;
}

} // namespace
} // namespace NerioGame
