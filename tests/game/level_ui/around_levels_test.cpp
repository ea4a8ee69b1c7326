/*
 * Stores the winnings of a level before the game starts and checks that the start pays them: of
 * the 300 coins 200 come from the win, and so do all 30 diamonds.
 */
#include "game/framework/proxy_manager.h"
#include "game/level_ui/level_winnings.h"
#include "game/player/user_proxy.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using AroundLevelsTest = GameTest;

TEST_F(AroundLevelsTest, AWinThatTheGameEndedInIsPaidAtTheNextStart)
{
    LevelWinnings{.levelNum = 12, .coins = 200, .diamonds = 30, .money = 0}.Store();
    StartAtHome();
    UserModel& player = ProxyManager::userProxy()->Model();
    EXPECT_EQ(player.CoinCount, 300);
    EXPECT_EQ(player.DiamondCount, 30);
}

} // namespace
} // namespace NerioGame
