/*
 * Checks the levels that ship with the game: their build, whether they can be won, and their size
 * when packed. The first test loads each level with its hard twin and looks at the tiles. The next
 * two let a TestPlayer play them with fixed seeds, once with its usual skill and once carelessly.
 * A changed level can therefore fail here by being too hard, not just by being malformed.
 */
#include "game/levels/level_config_manager.h"
#include "game/levels/packs/zip_utility.h"
#include "game/levels/records/level_file.h"
#include "test_player.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace levels {
namespace {

using namespace engine;

struct LevelsTest : EngineTest
{
    const int lastLevel = NerioGame::LevelConfigManager::LevelCircleIndex();
};

std::string PathOf(std::string_view folder, int number)
{
    return Format("CandyLevels/{0}/{1}", folder, number);
}

TEST_F(LevelsTest, EachHasItsHardTwinAndNewPiecesInEveryColumn)
{
    for (int number = 1; number <= lastLevel; ++number) {
        auto level = LoadLevel(PathOf("Normal", number)), twin = LoadLevel(PathOf("Hard", number));
        // The checks below would say nothing about a level that wasn't loaded, so this one ends
        // the test.
        ASSERT_EQ(level->id, number); // else it was refused
        ASSERT_EQ(twin->id, number);
        EXPECT_LE(twin->limit, level->limit) << number;
        EXPECT_FALSE(level->goals.empty()) << number;
        EXPECT_LE(level->width, 9) << number;
        for (int x = 0; x < level->width; ++x) {
            // Tiles lie row by row, so adding the width goes one row down: with 9 columns, column
            // 2 is 2, 11, 20 and so on. The search stops at the first tile that is no hole, and
            // new pieces must come from there. A column of nothing but holes is fine.
            int index = x;
            while (index < std::ssize(level->tiles) && level->tiles[index]->IsHole()) index += level->width;
            bool isEmpty = index >= std::ssize(level->tiles);
            EXPECT_TRUE(isEmpty || level->tiles[index]->isGenerator) << number << ", column " << x;
        }
    }
}

TEST_F(LevelsTest, TwentyOfThemAreWonInAFewAttempts)
{
    TolerateError("ChangeChangeableCandy"); // some draw their own colour three times
    constexpr uint64_t mostAttempts = 12;
    TestPlayer player;
    // Plays levels 2, 41, 80 and so on. These are twenty as long as the last level is between 743
    // and 781.
    for (int number = 2; number <= lastLevel; number += 39) {
        std::string json(*Files::Read(Format("{0}/{1}.json", Files::AssetFolder(), PathOf("Normal", number))));
        bool isWon = false;
        // Each attempt has its own seed, and the first win ends the search.
        for (uint64_t seed = 1; seed <= mostAttempts && !isWon; ++seed) {
            PlayResult play = player.Play(json, number, seed);
            isWon = play.isWon;
            // A lost game must have used up its moves; one that stops earlier got stuck.
            EXPECT_TRUE(play.isWon || play.movesLeft == 0) << number;
        }
        EXPECT_TRUE(isWon) << number;
    }
}

TEST_F(LevelsTest, WhoTapsAnythingWinsTheFirstOnesInAFewAttempts)
{
    TestPlayer player;
    player.skill = Skill::Careless;
    for (int number = 1; number <= 9; ++number) {
        constexpr int plays = 20;
        std::string json(*Files::Read(Format("{0}/{1}.json", Files::AssetFolder(), PathOf("Normal", number))));
        int wins = 0;
        for (uint64_t seed = 1; seed <= plays; ++seed) wins += player.Play(json, number, seed).isWon;
        // Whole numbers: 20 / 3 is 6, so six wins out of twenty are enough.
        EXPECT_GE(wins, plays / 3) << number;
    }
}

TEST_F(LevelsTest, AllTogetherAreSmall)
{
    TestFolder folder;
    // Without an archive its size would mean nothing, so a failure ends the test here.
    ASSERT_TRUE(NerioGame::ZipUtility::Zip({Files::AssetFolder() + "/CandyLevels"}, folder / "levels.zip"));
    EXPECT_LT(Files::Size(folder / "levels.zip"), 5'000'000);
}

} // namespace
} // namespace levels
