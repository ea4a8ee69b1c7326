/*
 * Checks which level file is loaded for a level number and how many moves a level gets. The
 * fixture writes tiny level files into a temporary asset folder, and the id that comes back tells
 * which file was chosen. LevelConfigManager maps numbers past the last level back to 351 and can
 * be steered by a stored pack, an experiment or test settings. LevelStrategyManager then turns a
 * level's moves into those the player really gets, and remembers them in the preferences.
 */
#include "app/data_table.h"
#include "app/framework.h"
#include "app/settings.h"
#include "device/desktop/desktop_phone.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/core/scene.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/match_game_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/game/bought.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::MatchGameScene;

constexpr int noAdverts = 32; // the product that removes adverts

// The test's own levels: the first one and those from 351 to 750. The hard version of a level has its number plus 1000
// as id.
class LevelConfigTest : public EngineTest
{
protected:
    // The folders are set before any manager is asked for a level. Level 1 has to be among the
    // files, because it is the one that is loaded when another can't be.
    LevelConfigTest()
    {
        Files::SetAssetFolder(assets.path);
        Files::SetDataFolder(data.path);
        for (int number : {1, 351, 400, 401, 750}) {
            WriteLevel("Normal", number, number);
            WriteLevel("Hard", number, number + 1000);
        }
    }
    void WriteLevel(std::string_view folder, int number, int id)
    {
        std::string path = assets / Format("CandyLevels/{0}", folder);
        Files::CreateFolder(path);
        // Doubled braces come out single. The position of 2 is what GetPosition is expected to
        // return further down.
        Files::Write(Format("{0}/{1}.json", path, number),
                     Format(R"({{"id": {0}, "width": 1, "height": 1, "tiles": [null], "position": 2}})", id));
    }
    // The pack lies in the data folder, apart from the level files. Store it before the first
    // level is loaded, since it is read then.
    void StorePack(std::string_view json) { Files::Write(data / "grade_config.json", json); }
    static int Loaded(int level) { return LevelConfigManager::Instance().LoadCandyLevelConfig(level)->id; }
    // Sets up the experiment that switches to hard levels. The table's file must exist before the
    // asset folder is added and the table loaded, and the background work is finished and followed
    // by a step, so that the table is there when this returns.
    void PlayHardLevels()
    {
        app::Framework::Add<app::Settings>();
        ProxyManager::Instance().RegisterProxy(std::make_unique<MatchGameProxy>("ThreeMatchProxy"));
        Files::Write(assets / "ABExp.txt", "|1|level_mode_for_test|2|||-1|2|0|-1.0|-1.0|-1.0|-1.0");
        Assets::AddFolder(assets.path);
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::DataTables>()->Load(*app::RowClass::Find("DRABExp"), "", "Assets/ABExp.txt");
        Background::Finish();
        Step();
    }

    TestFolder assets, data;
};

TEST_F(LevelConfigTest, AfterTheLastLevelThoseFrom351ComeAgain)
{
    // From 751 on the 400 levels from 351 to 750 repeat: 1150 is 399 past 751 and gives 351 + 399
    // = 750, 1151 starts again at 351, and 1600 gives 351 + 849 % 400 = 400. Level 0 maps to the
    // last one.
    const std::pair<int, int> maps[] = {{0, 750},    {1, 1},      {750, 750}, {751, 351},
                                        {1150, 750}, {1151, 351}, {1600, 400}};
    for (auto [level, mapped] : maps) {
        EXPECT_EQ(LevelConfigManager::GetMapLevel(level), mapped) << level;
        EXPECT_EQ(Loaded(level), mapped) << level;
    }
    // A last level below 351 would leave nothing to repeat, so these values count as none given
    // and 750 holds.
    for (int noCycle : {-1, 0, 350}) EXPECT_EQ(LevelConfigManager::GetMapLevel(751, noCycle), 351);
    LevelConfigManager::Instance().SetMaxCycleLevelIndex(360);
    EXPECT_EQ(LevelConfigManager::GetMapLevel(361), 351);
    EXPECT_EQ(LevelConfigManager::Instance().GetLevelCircleIndex(), "360");
}

TEST_F(LevelConfigTest, ANewLevelIsPlayedBeforeTheyComeAgain)
{
    // The new file moves the end of the cycle from 750 to 751. Otherwise 752 would map to 352 and
    // not to 351.
    WriteLevel("Normal", 751, 751);
    EXPECT_EQ(Loaded(751), 751);
    EXPECT_EQ(LevelConfigManager::GetMapLevel(752), 351);
}

TEST_F(LevelConfigTest, AStoredPackSaysWhereTheFilesBeginAnew)
{
    StorePack(R"({"config_version": 7, "period_level_id": 800})");
    EXPECT_EQ(LevelConfigManager::LevelVersion(), 0); // the pack is only read when a level is asked for
    EXPECT_EQ(Loaded(801), 351);
    EXPECT_EQ(LevelConfigManager::LevelVersion(), 7);
    EXPECT_EQ(LevelConfigManager::GetMapLevel(801), 401); // the map doesn't use the pack's number
    EXPECT_EQ(LevelConfigManager::GetMapLevel(1250), 450);
    // For the files the cycle now runs from 351 to 800, which is 450 levels: 1250 is 449 past 801
    // and asks for 351 + 449 = 800. The test has no such file, so level 1 is loaded. The map still
    // counts by 400 and gives 351 + 499 % 400 = 450.
    ExpectError("CandyLevels/Normal/800");
    EXPECT_EQ(Loaded(1250), 1);
}

TEST_F(LevelConfigTest, ABrokenPackIsNone)
{
    StorePack("{");
    ExpectError("The stored pack of levels can't be read");
    EXPECT_EQ(Loaded(751), 351);
    EXPECT_EQ(LevelConfigManager::LevelVersion(), 1);
    // A pack that can't be read leaves the start values, with version 1. Saving replaces the
    // broken file, and the text is compared as a whole, so the order of the members counts too.
    LevelConfigManager::Instance().localConfig.exp = 3;
    LevelConfigManager::Instance().SaveConfig();
    EXPECT_EQ(Files::Read(data / "grade_config.json"),
              R"({"config_version":1,"md5":"","link":"/game/cash/Marmo/coin/inapp/grade_config","period_level_id":0,)"
              R"("is_new_version":false,"exp":3,"alg_exp":0})");
}

TEST_F(LevelConfigTest, DevelopersChooseTheFolder)
{
    LevelConfigManager::Instance().TestMode = true;
    Preferences::SetInt("TestLevelMode", 1);
    // The number is mapped first and the folder chosen after: 751 becomes 351, whose hard version
    // has the id 1351.
    EXPECT_EQ(Loaded(751), 1351);
    // Modes without a level folder of their own here are reported and give level 1. The message
    // has the mode's name where there is one, and else its number.
    for (auto [mode, name] : {std::pair(2, "Bonus"), {5, "5"}}) {
        Preferences::SetInt("TestLevelMode", mode);
        ExpectError(Format("Unwanted run in LoadJsonFile, cur_level=751, map_level=351, mode={0}", name));
        EXPECT_EQ(Loaded(751), 1);
    }
}

TEST_F(LevelConfigTest, ALevelOnTrialIsReadByItsOwnNumber)
{
    WriteLevel("Normal", 900, 900);
    // The scene's TestMode alone turns the mapping off; the manager's own TestMode isn't touched
    // here.
    Object::Create("Board").Add<MatchGameScene>()->TestMode = true;
    EXPECT_EQ(Loaded(900), 900);
}

// --- How hard levels are

TEST_F(LevelConfigTest, AnExperimentPlaysHardLevels)
{
    // Loading the level once before the experiment shows that the earlier choice isn't kept: the
    // same number gives the hard file afterwards. The strategy's mode stays Normal all the same.
    EXPECT_EQ(Loaded(1), 1);
    PlayHardLevels();
    EXPECT_EQ(Loaded(1), 1001);
    EXPECT_EQ(LevelStrategyManager::Instance().GetLevelMode(1, false), LevelMode::Normal);
    EXPECT_EQ(LevelStrategyManager::Instance().GetPosition(1), 2);
}

TEST_F(LevelConfigTest, MovesFollowRegionStreakAndPurchase)
{
    struct Case
    {
        int level, position, streak;
        std::string region;
        bool noAds;
        int moves;
    };
    const Case cases[] = {{120, 2, 6, "KR", true, 22}, {97, 1, 3, "DE", false, 27}, {96, 2, 5, "DE", false, 28},
                          {97, 0, 5, "US", false, 28}, {44, 0, 0, "CN", false, 30}, {97, 2, 4, "US", false, 26},
                          {55, 1, 9, "US", false, 30}, {200, 3, 9, "JP", false, 30}};
    for (auto& [level, position, streak, region, noAds, moves] : cases) {
        // The moves of a level are remembered in the preferences, and level 97 comes three times.
        // Without clearing them, its first result of 27 would come back where 28 and 26 are
        // expected. It is done first so that it can't wipe what the case sets.
        Preferences::DeleteAll();
        PuzzleMatchManager::SetWinStreakCount(streak);
        device::DesktopPhone::Current().region = region;
        BoughtBefore(noAdverts, noAds);
        EXPECT_EQ(LevelStrategyManager::Instance().GetRealSteps(30, position, level, level, 0), moves) << level;
    }
}

TEST_F(LevelConfigTest, ALevelKeepsItsFirstMoves)
{
    auto& strategy = LevelStrategyManager::Instance();
    LevelConfigManager::Instance();
    EXPECT_EQ(strategy.GetRealSteps(25, 0, 50, 50, 0), 23);
    EXPECT_EQ(Preferences::GetInt("shown_steps_in_level_1_50"), 23);
    // The purchase could change the moves, but the 23 stored at the first call win. The setting
    // below goes round the stored number without overwriting it.
    BoughtBefore(noAdverts);
    EXPECT_EQ(strategy.GetRealSteps(25, 0, 50, 50, 0), 23);
    Preferences::SetInt("levelStrateygToggle", 1);
    EXPECT_EQ(strategy.GetRealSteps(25, 0, 50, 50, 0), 25);
    EXPECT_EQ(Preferences::GetInt("shown_steps_in_level_1_50"), 23);
    EXPECT_EQ(strategy.GetRealSteps(2, 0, 60, 60, 0), 1); // at least one move
}

} // namespace
} // namespace NerioGame
