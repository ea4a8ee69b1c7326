/*
 * Checks the small records that are kept between starts: boosters, level progress, rewards of hard
 * levels, the command log and the list of unfinished work. Some tests read the stored text or
 * number directly, since what a getter returns can differ from it. A restart through StartGame
 * shows what was really kept. The wall clock starts on 14 May 2024 at 11:30, which the expected
 * dates and log lines rely on.
 */
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/fail_record_store.h"
#include "game/player/match_game_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

using namespace engine;
using MatchGame::Common::BoosterType;
using MatchGame::Common::PuzzleMatchManager;

using SmallStoresTest = PlayerFixture;

TEST_F(SmallStoresTest, BoostersAreCountedUnlessTheyAreFree)
{
    EXPECT_EQ(BoosterInventory::AddBooster(BoosterType::BoardRoundBomb, 2, "test", false, 0), 2);
    EXPECT_EQ(BoosterInventory::AddBooster(BoosterType::BoardRoundBomb, 0, "test", false, 0), 2);
    // AddBooster returns the new count, and taking more than there is stops at 0.
    EXPECT_EQ(BoosterInventory::AddBooster(BoosterType::BoardRoundBomb, -999, "test", false, 0), 0);
    BoosterInventory::AddBooster(BoosterType::BoardRoundBomb, 1, "test", false, 0);
    BoosterInventory::AddBooster(BoosterType::BoardColorBomb, 3, "test", false, 0);
    BoosterInventory::AddUnlimitedTime(BoosterType::BoardColorBomb, 60);
    // Three are stored, but while the free time runs the getter gives 1. The stored 3 is checked
    // below by its key.
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardColorBomb), 1);
    EXPECT_TRUE(BoosterInventory::IsBoardBoosterUsing(BoosterType::BoardColorBomb));

    *BoosterInventory::SelectedBoardBoosters = {BoosterType::BoardColorBomb, BoosterType::BoardRoundBomb,
                                                BoosterType::BoardRoundBomb};
    // The round bomb is selected twice but owned once, so its count must stop at 0. The colour
    // bomb is free at the moment and keeps all 3.
    BoosterInventory::ConsumeSelectedBoardBoosters();
    EXPECT_TRUE(BoosterInventory::SelectedBoardBoosters->empty());
    EXPECT_EQ(Preferences::GetInt("num_candy_boosters_8"), 3);
    EXPECT_EQ(Preferences::GetInt("num_candy_boosters_7"), 0);
}

TEST_F(SmallStoresTest, FreeTimeAddsUp)
{
    BoosterInventory::AddUnlimitedTime(BoosterType::BoardVerticalBomb, 3600);
    GoAway(600);
    BoosterInventory::AddUnlimitedTime(BoosterType::BoardVerticalBomb, 3600);
    // 600 s of the first hour are gone, so the second hour is added to 3000 s.
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardVerticalBomb), 6600);
    GoAway(9000);
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardVerticalBomb), 0);
    // The time had run out 2400 s before. That lag must not be taken from the new 60 s.
    BoosterInventory::AddUnlimitedTime(BoosterType::BoardVerticalBomb, 60);
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardVerticalBomb), 60);
}

TEST_F(SmallStoresTest, BoardBoostersAreGivenOnceFromLevelSixOn)
{
    // Level 5 grants nothing and level 6 grants one. Level 7 must not add a second.
    for (int level : {5, 6, 7}) {
        PuzzleMatchManager::Instance().lastSelectedLevel = level;
        BoosterInventory::GrantNewUserBoardBoosters();
        EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardHorizontalBomb), level > 5 ? 1 : 0);
    }
}

TEST_F(SmallStoresTest, LevelsCountFromOne)
{
    auto& levels = PuzzleMatchManager::Instance();
    EXPECT_EQ(levels.CurrentLevel(), 1);
    EXPECT_EQ(levels.MaxCrossLevel(), 0);
    EXPECT_EQ(levels.FirstOpenDate(), "2024-05-14");
    // The date is kept from the first time on, so a later one has no effect.
    levels.SetFirstOpenDate("2025-01-01");
    EXPECT_EQ(levels.FirstOpenDate(), "2024-05-14");

    levels.SetCurrentLevel(8);
    levels.levelGoalRestartCnt = 2;
    // 0 isn't a level: neither the level nor the count of restarts may change. A real change to
    // level 9 clears that count, which is why it was set after level 8.
    levels.SetCurrentLevel(0);
    EXPECT_EQ(levels.CurrentLevel(), 8);
    EXPECT_EQ(levels.levelGoalRestartCnt, 2);
    levels.SetCurrentLevel(9);
    EXPECT_EQ(levels.levelGoalRestartCnt, 0);
    EXPECT_EQ(levels.MaxCrossLevel(), 8);
}

TEST_F(SmallStoresTest, AHardLevelKeepsItsReward)
{
    auto proxy = ProxyManager::threeMatchProxy();
    std::set<int> drawn;
    for (int level = 120; level < 150; ++level) {
        int diamonds = proxy->UpdateHardLevelDataAndGet(level).hardLevelDiamondReward;
        // Asking again for the same level must not draw anew.
        EXPECT_EQ(proxy->UpdateHardLevelDataAndGet(level).hardLevelDiamondReward, diamonds);
        drawn.insert(diamonds);
    }
    // With 30 levels, each of the three possible rewards should turn up at least once.
    EXPECT_EQ(drawn, (std::set{40, 45, 50}));

    proxy->GotFreeBooster(120, BoosterType::Bomb);
    proxy->GotFreeBooster(120, BoosterType::BoardHorizontalBomb); // nothing is stored for boosters of this kind
    StartGame();
    // The restart set up the proxies again, so the old pointer must not be used for the checks.
    proxy = ProxyManager::threeMatchProxy();
    EXPECT_TRUE(proxy->HasGotFreeBooster(120, BoosterType::Bomb));
    EXPECT_FALSE(proxy->HasGotFreeBooster(120, BoosterType::Switch));
    // Only the plain bomb left a record, and of the hard levels only the last one asked for, 149,
    // is kept.
    EXPECT_EQ(proxy->Model().levelList.size(), 1u);
    EXPECT_EQ(proxy->Model().hardLevelReward->hardLevel, 149);

    // The smallest layer above 0 stays: 3 replaces 7, 0 is passed over and 5 doesn't raise it
    // again.
    for (int layer : {7, 3, 0, 5}) proxy->SetUserLayer(layer);
    EXPECT_EQ(proxy->Model().useMaxrLayer, 3);
}

TEST_F(SmallStoresTest, TheCommandLogForgetsItsOldest)
{
    // An empty log reads as one empty entry. The first command takes its place instead of
    // following it.
    EXPECT_EQ(CommandLog::GetEntries(), std::vector<std::string>{""});
    CommandLog::AppendCommand("coins");
    EXPECT_EQ(CommandLog::GetEntries(), std::vector<std::string>{"[14号11:30:00]:执行了[coins]指令"});
    // Together with "coins" this makes 1001 entries, so "coins" drops out and "1" becomes the
    // oldest.
    for (int i = 1; i <= CommandLog::mostEntries; ++i) CommandLog::Append(std::to_string(i));
    auto entries = CommandLog::GetEntries();
    ASSERT_EQ(entries.size(), 1000u);
    EXPECT_EQ(entries.front(), "[14号11:30:00]:1");
    EXPECT_EQ(entries.back(), "[14号11:30:00]:1000");
}

TEST_F(SmallStoresTest, UnfinishedWorkIsForgottenAtTheNextStart)
{
    constexpr std::string_view key = "fail_record_names";
    Preferences::SetText(key, R"({"purchase_7":"gems"})");
    FailRecordStore::Remove("purchase_7"); // does nothing before the records are read
    FailRecordStore::Add("login_load", "a");
    // The name is there already, so the first value "a" stays.
    FailRecordStore::Add("login_load", "b");
    EXPECT_EQ(Preferences::GetText(key), R"({"purchase_7":"gems","login_load":"a"})");
    // Loading empties the stored list, so a second start doesn't find the same work again.
    FailRecordStore::Load();
    EXPECT_EQ(Preferences::GetText(key), "{}");
    EXPECT_FALSE(FailRecordStore::Contains("login_load"));
}

} // namespace NerioGame
