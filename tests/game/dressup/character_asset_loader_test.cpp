/*
 * Checks which character comes on stage and which chapter tasks are found, with the tables the
 * game itself uses. The fixture loads those tables and the prefab pool and puts the player in
 * chapter 1; the tests then call the static functions of CharacterAssetLoader.
 */
#include "engine/core/main_thread.h"
#include "game/data/data_table_extension.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/game_entry.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

// Uses the game's own tables and chapters.
struct CharacterAssetLoaderTest : PlayerFixture
{
    CharacterAssetLoaderTest()
    {
        for (auto table : {"Characters", "StoryTaskDB", "StoryLine"})
            DataTableExtension::LoadDataTable(*GameEntry::DataTable(), table, true);
        // The tables are read in the background. Finish waits for that work and Step lets the main
        // thread take in the result, so the rows are there before the pool and the chapter need
        // them.
        Background::Finish();
        Step();
        PrefabPoolManager::Instance().Init();
        Player().SetChapterID(1);
    }
};

TEST_F(CharacterAssetLoaderTest, TheChaptersCharacterComesOnStage)
{
    DressUpManager::Instance().Init();
    auto figure = CharacterAssetLoader::SpawnCharacter();
    ASSERT_TRUE(figure);
    EXPECT_EQ(figure->characterID, 1);
    EXPECT_EQ(Player().Model().CurrentCharacter->characID, 1);
    EXPECT_EQ(figure->Owner().Position(), GameEntry::DataTable()->Get<DRCharacters>().Find(1)->PrefabPos);
    EXPECT_EQ(CharacterAssetLoader::CurrentCharacter(), figure);

    // A character asked for by number becomes the one on stage, but the player's own stays that of
    // the chapter.
    auto guest = CharacterAssetLoader::SpawnCharacter(2001);
    EXPECT_EQ(guest->characterID, 2001);
    EXPECT_EQ(CharacterAssetLoader::CurrentCharacter(), guest);
    EXPECT_EQ(Player().Model().CurrentCharacter->characID, 1);

    ExpectError("There is no character 5.");
    EXPECT_FALSE(CharacterAssetLoader::SpawnCharacter(5));
}

TEST_F(CharacterAssetLoaderTest, AChaptersTasksAreFound)
{
    // 0 and -5 are no parts of the story, yet they give task data too. 99 gives none and reports
    // an error.
    for (int chapter : {0, -5, 1}) EXPECT_TRUE(CharacterAssetLoader::LoadTaskData(chapter)) << chapter;
    ExpectError("LoadTaskData-part=null");
    EXPECT_FALSE(CharacterAssetLoader::LoadTaskData(99));
    EXPECT_FALSE(CharacterAssetLoader::LoadPreviousTaskData());

    // The index is 0 until the list has been loaded.
    EXPECT_EQ(CharacterAssetLoader::TaskListLastFileIndex(), 0);
    CharacterAssetLoader::LoadTaskListConfig();
    EXPECT_EQ(CharacterAssetLoader::TaskListLastFileIndex(), 13);
}

} // namespace
} // namespace NerioGame
