/*
 * Checks how ConsecutiveSuccessManager counts wins in a row, and for which regions and levels it
 * is switched on. Both tests work on the one shared manager.
 */
#include "device/desktop/desktop_phone.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "tests/game/match3/dialogs/level_dialogs_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct ConsecutiveSuccessTest : LevelDialogsTest
{
    ConsecutiveSuccessManager& successes = ConsecutiveSuccessManager::Instance();
};

TEST_F(ConsecutiveSuccessTest, ItCountsToFiveAndBringsMoreEachTime)
{
    std::string counts;
    for (int i = 0; i < 7; ++i) {
        // The values are noted before the win is added, so the seventh entry follows six wins and
        // shows that the count stops at five.
        counts += Format("{0}:{1} ", successes.GetSuccessCount(), successes.GetRewardBoosters().size());
        successes.AddSuccessCount(1);
    }
    EXPECT_EQ(counts, "0:0 1:1 2:2 3:3 4:4 5:5 5:5 ");
    successes.ResetSuccessCount();
    EXPECT_EQ(successes.GetSuccessCount(), 0);
}

TEST_F(ConsecutiveSuccessTest, PlayersOfSomeRegionsSeeIt)
{
    struct Case
    {
        std::string_view region;
        int level;
        bool counts, isToldOf;
    };
    for (const Case& expected : {Case{"US", 97, true, true},
                                 {"CN", 96, false, true},
                                 {"JP", 66, false, true},
                                 {"KR", 65, false, false},
                                 {"DE", 200, false, false}}) {
        device::DesktopPhone::Current().region = expected.region;
        // The second question below takes its level from the player, so the level is set first.
        // The two answers can differ: for CN at level 96 the first is no and the second yes.
        PlayLevel(expected.level);
        EXPECT_EQ(successes.IsEnabledForLevel(expected.level), expected.counts) << expected.region;
        EXPECT_EQ(successes.IsEnabledForCurrentLevel(), expected.isToldOf) << expected.region;
    }
}

} // namespace
} // namespace NerioGame
