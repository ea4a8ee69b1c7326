/*
 * Checks how the story line manager turns a line such as "1-2-3" into the player's present, next
 * and previous parts. The fixture loads four story parts in its constructor, but the lines only
 * when Line() is first called, so a test can change the rows or the player before the manager sees
 * them. The results show in the manager, the player model and the command log.
 */
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "game/data/rows/dr_story_line.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/player/story_line_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using Ids = std::vector<int32_t>;

struct StoryLineTest : PlayerFixture
{
    StoryLineTest()
    {
        Assets::AddFolder(m_content.path);
        Load("StoryTaskDB", "|1|a.json|a|1|1\n|2|b.json|b|5|1\n|3|c.json|c|2|1\n|4|d.json|-1.0|1|2\n");
    }
    void Load(const std::string& table, std::string_view rows)
    {
        // The / binds tighter than the +, so the extension is added to the finished path. The row
        // class is looked up as "DR" plus the table's name, so StoryLine needs a DRStoryLine.
        Files::Write(m_content / table + ".txt", rows);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DR" + table), "", "Assets/" + table + ".txt");
        Background::Finish();
        Step();
    }
    StoryLineManager& Line()
    {
        if (!GameEntry::DataTable()->Get<DRStoryLine>()) Load("StoryLine", storyLines);
        return StoryLineManager::Instance();
    }
    static std::string Commands()
    {
        std::string all;
        for (auto& entry : CommandLog::GetEntries()) all += entry;
        return all;
    }

    std::string storyLines = "|7|1-2-3||0\n|8|3-1||0\n";

private:
    TestFolder m_content;
};

TEST_F(StoryLineTest, ANewPlayerBeginsTheFirstLine)
{
    EXPECT_EQ(Line().CurrentStoryPart->Id, 1);
    EXPECT_EQ(Line().UpcomingStoryParts.at(0)->Id, 2);
    EXPECT_FALSE(Line().PreviousStoryPart);
    EXPECT_EQ(Model().StoryLineID, 7);
    EXPECT_EQ(Model().StoryLineConfig, (Ids{1, 2, 3}));
    EXPECT_EQ(Model().ChapterID, 1);
    EXPECT_EQ(Model().StroyLineHistroy, Ids{1});
    EXPECT_EQ(Commands().find("storyid"), std::string::npos);
}

TEST_F(StoryLineTest, KnowsWhatComesBeforeAndAfter)
{
    struct Case
    {
        int id, next, previous, index;
        Ids upTo;
    };
    Line();
    // Part 9 isn't on the line: its index is -1, and the part after it is the first one, 1.
    for (auto& [id, next, previous, index, upTo] :
         {Case{1, 2, -1, 0, {1}}, Case{2, 3, 1, 1, {1, 2}}, Case{3, -1, 2, 2, {1, 2, 3}}, Case{9, 1, -1, -1, {}}}) {
        EXPECT_EQ(Line().GetNextStoryPartId(id), next) << id;
        EXPECT_EQ(Line().GetPreviousStoryPartId(id), previous) << id;
        EXPECT_EQ(StoryLineManager::GetStoryLineIndex(id), index) << id;
        EXPECT_EQ(StoryLineManager::GetStoryLineUpTo(id), upTo) << id;
    }
    auto second = StoryLineManager::GetStoryPart(2);
    EXPECT_TRUE(Line().IsFirstStoryPart());
    EXPECT_FALSE(Line().IsFirstStoryPart(second));
    EXPECT_TRUE(Line().IsSecondStoryPart(second));
    EXPECT_FALSE(Line().IsFifthStoryPart(second));
    EXPECT_TRUE(Line().IsLastStoryPart(StoryLineManager::GetStoryPart(3)));
    EXPECT_EQ(Line().BuildStoryIdText(), "1_3_"); // the second part belongs to line 5
}

TEST_F(StoryLineTest, ThePlayerMovesOnPartByPart)
{
    Line().AdvanceToNextStoryPart();
    EXPECT_EQ(Line().CurrentStoryPart->Id, 2);
    EXPECT_EQ(Line().PreviousStoryPart->Id, 1);
    EXPECT_EQ(Line().HistoryText, "1-2");
    EXPECT_NE(Commands().find("storyid :1"), std::string::npos);
    EXPECT_NE(Commands().find("storyid seq :1"), std::string::npos);
    // Setting the present part once more adds nothing to the history.
    Line().SetCurrentStoryPart(2);
    EXPECT_EQ(Line().HistoryText, "1-2");
    Line().AdvanceToNextStoryPart();
    Line().AdvanceToNextStoryPart(); // the line has ended
    EXPECT_EQ(Model().ChapterID, 3);
    EXPECT_TRUE(Line().UpcomingStoryParts.empty());
}

TEST_F(StoryLineTest, ALongerLineReachesThePlayer)
{
    Model().StoryLineConfig = {1, 2};
    Model().StoryLineID = 7;
    Model().ChapterID = 2;
    storyLines = "|7|1-2-4-3||0\n";
    EXPECT_EQ(Line().CurrentStoryPart->Id, 2);
    EXPECT_EQ(Model().StoryLineConfig, (Ids{1, 2, 4, 3}));
}

TEST_F(StoryLineTest, ALoginBringsItsOwnLine)
{
    Line();
    Model().StoryLineID = 8;
    Model().ChapterID = 1;
    Line().UpateStoryLineAfterLogin(1, 0);
    EXPECT_EQ(Model().StoryLineConfig, (Ids{3, 1}));
    EXPECT_EQ(Line().HistoryText, "3-1");
    EXPECT_EQ(Line().PreviousStoryPart->Id, 3);

    Model().StoryLineID = 99; // this line doesn't exist, so the first one is taken
    Line().UpateStoryLineAfterLogin(1, 99);
    EXPECT_EQ(Model().StoryLineID, 7);
    EXPECT_EQ(Model().StoryLineConfig, (Ids{1, 2, 3}));
}

TEST_F(StoryLineTest, WhatIsNoNumberOnALineIsLeftOut)
{
    storyLines = "|7|1--2-x||0\n";
    // Split at each dash, the text gives "1", "", "2" and "x". The errors are announced before
    // Line(), since reading the line reports them.
    ExpectError("The story line \"1--2-x\" has a part \"\".");
    ExpectError("The story line \"1--2-x\" has a part \"x\".");
    Line();
    EXPECT_EQ(Model().StoryLineConfig, (Ids{1, 2}));
}

} // namespace
} // namespace NerioGame
