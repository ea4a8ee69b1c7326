#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// The phone was in the year 2030 when all events began, and somebody has set it right since.
TEST_F(GameTest, AClockThatWasWrongOnceStopsNoEventForYears)
{
    TestFolder folder;
    const std::string store = folder / "player";
    Preferences::Open(store);
    Preferences::SetInt("next_level", 60);
    DateTime now = std::exchange(wallClock.utc, DateTime::Of(2030, 5, 14));
    StartAtHome();
    Season();
    StreakWinManager::Instance().GetLeftTime();
    TileCollectManager::Instance().FirstOpen();
    for (int win = 0; win < 20; ++win) PiggyBankManager::Instance().LevelSuccessAddProgress();
    EndlessTreasureManager::Instance().Data().startTicks = wallClock.utc.ticks;
    EndlessTreasureManager::Instance().Init();

    Preferences::FlushAndWait();
    wallClock.utc = now;
    Restart(store);
    StartAtHome();
    constexpr int day = 86'400;
    EXPECT_LE(Season().CurrentCD(), 20 * day);
    EXPECT_LE(StreakWinManager::Instance().GetLeftTime(), 5 * day);
    EXPECT_LE(TileCollectManager::Instance().HasLeftTime(), 5 * day);
    EXPECT_LE(PiggyBankManager::Instance().GetRemainTime(), 2 * day);
    EXPECT_LE(EndlessTreasureManager::Instance().GetLeftTime(), 4 * day);
}

} // namespace
} // namespace NerioGame
