#include "game/services/analytics/user_lt_manager.h"

#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using UserLTManagerTest = engine::EngineTest;

TEST_F(UserLTManagerTest, DaysBeginAtLocalMidnight)
{
    EXPECT_GT(UserLTManager::LT(), 700'000);           // the first day isn't known yet, so it counts from year 1
    wallClock.utc = DateTime::Of(2024, 5, 14, 21, 59); // 23:59 where the player is
    UserLTManager::RecordActivateTime();
    EXPECT_EQ(UserLTManager::LT(), 1);
    wallClock.utc = DateTime::Of(2024, 5, 14, 22, 0);
    EXPECT_EQ(UserLTManager::LT(), 2);
}

} // namespace
} // namespace NerioGame
