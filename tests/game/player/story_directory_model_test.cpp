/*
 * Checks how the directory of stories groups chapters by character, using six rows and a story
 * line that is kept in the player model. The fixture sets the line and loads the rows; the tests
 * then change the line, the history or the story parts and ask the model again. Columns follow the
 * line at once, while the list of character types stays as it was until it is rebuilt.
 */
#include "game/player/story_directory_model.h"

#include <array>

#include <gmock/gmock.h>

#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_story_task_db.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;

class StoryDirectoryModelTest : public DressingFixture
{
protected:
    StoryDirectoryModelTest()
    {
        Model().StoryLineConfig = {1, 2, 3, 4, 5, 6};
        std::vector<DRCharacterDirSys> rows;
        // The rows are in neither id nor sort order, so the order of the table can't pass for a
        // right answer.
        for (auto [id, type, sort] :
             {std::array{2, 1002, 20}, {4, 1003, 10}, {6, 1002, 30}, {100, 1004, 5}, {1, 1005, 40}, {9, 1006, 1}}) {
            auto& row = rows.emplace_back();
            row.Id = id, row.CharacterType = type, row.CharacterSort = sort;
        }
        LoadTable(rows);
    }
    static std::vector<int> Column(int type, bool ascending = true)
    {
        std::vector<int> ids;
        for (auto& entry : StoryDirectoryModel::GetAllCharacDirModel(type, ascending)) ids.push_back(entry->Id);
        return ids;
    }

    StoryDirectoryModel& stories = StoryDirectoryModel::Instance();
};

TEST_F(StoryDirectoryModelTest, ColumnsFollowTheStoryLine)
{
    // Types follow CharacterSort. Row 9 isn't on the line, so 1006 is missing, yet row 100 counts
    // without being on it.
    EXPECT_THAT(stories.GetCharacterTypes(), ElementsAre(1004, 1003, 1002, 1005));
    EXPECT_THAT(Column(1002), ElementsAre(2, 6));
    EXPECT_THAT(Column(1002, false), ElementsAre(6, 2));
    EXPECT_THAT(Column(1006), ElementsAre());

    Model().StoryLineConfig = {6, 9, 2};
    EXPECT_THAT(Column(1002), ElementsAre(6, 2));
    EXPECT_THAT(stories.GetCharacterTypes(), ElementsAre(1004, 1003, 1002, 1005));
    stories.RebuildCharacterTypeList();
    EXPECT_THAT(stories.GetCharacterTypes(), ElementsAre(1006, 1004, 1002));
}

TEST_F(StoryDirectoryModelTest, AChapterWithoutAnEntryBelongsToThoseAroundIt)
{
    struct Case
    {
        int chapter, type, next;
    };
    // Chapter 3 has no row: its type comes from row 2 before it, its row is 4 after it. Chapter 77
    // isn't on the line and gets 1001 and row 100.
    for (auto [chapter, type, next] :
         {Case{1, 1001, 1}, {2, 1002, 2}, {3, 1002, 4}, {5, 1003, 6}, {6, 1002, 6}, {77, 1001, 100}}) {
        EXPECT_EQ(stories.GetCharacterTypeOfChapter(chapter), type) << chapter;
        EXPECT_EQ(stories.GetDirRowForChapter(chapter)->Id, next) << chapter;
    }
    Model().StoryLineConfig.push_back(7);
    EXPECT_FALSE(stories.GetDirRowForChapter(7));
}

TEST_F(StoryDirectoryModelTest, TheVeryFirstPartIsNoChapterOfTheDirectory)
{
    std::vector<DRStoryTaskDB> parts(4);
    for (int i = 0; i < 4; ++i) parts[i].Id = std::array{1, 2, 3, 4}[i], parts[i].LineID = i == 3 ? 2 : 1;
    parts[0].LineSequence = parts[3].LineSequence = 1;
    parts[1].LineSequence = 2, parts[2].LineSequence = 3;
    LoadTable(parts);
    std::vector<int> chapters;
    for (int id = 1; id <= 6; ++id) {
        if (stories.IsDirectoryChapter(id)) chapters.push_back(id);
    }
    EXPECT_THAT(chapters, ElementsAre(2, 4));
}

TEST_F(StoryDirectoryModelTest, ACharacterIsKnownFromTheirFirstChapterOn)
{
    Model().StroyLineHistroy = {1, 2};
    EXPECT_TRUE(StoryDirectoryModel::IsCharacterTypeUnlocked(1002));
    EXPECT_FALSE(StoryDirectoryModel::IsCharacterTypeUnlocked(1003));
}

} // namespace
} // namespace NerioGame
