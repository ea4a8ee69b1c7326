/*
 * Checks the helpers around a level: the way home, the counters kept for each level, the
 * directions in which clouds grow and the shuffling of lists. Only the first test runs real
 * scenes; the others call MatchLevelFlowUtil directly and look at results or stored preferences.
 */
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/levels/records/candy_level_tile.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace MatchGame::Common;

using MatchLevelFlowTest = GameTest;

TEST_F(MatchLevelFlowTest, GoesHomeFromALevel)
{
    StartAtHome();
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, true, false, false, "", -1);
    // The scene has to be reached first, or there would be no level to go home from.
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); });
    MatchLevelFlowUtil::BackToMain(true);
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    // The key is spelled like this in the stored data.
    EXPECT_EQ(Preferences::GetInt("CanydGameToHome"), 1);
}

TEST_F(MatchLevelFlowTest, EachLevelCountsItsPlaysAndFailures)
{
    // Three failures and one play show that the two counts are kept apart, and level 1 stays at 0.
    for (int i = 0; i < 3; ++i) MatchLevelFlowUtil::AddLevelFailCount(12);
    MatchLevelFlowUtil::AddLevelPlayCount(12);
    EXPECT_EQ(MatchLevelFlowUtil::GetLevelFailCount(12), 3);
    EXPECT_EQ(MatchLevelFlowUtil::GetLevelFailCount(1), 0);
    EXPECT_EQ(Preferences::GetInt("THREE_MATCH_LEVEL_PLAY_TIMES_12"), 1);
}

TEST_F(MatchLevelFlowTest, CloudsGrowWhereTheirMakerSays)
{
    using enum CloudCreaterDirectionType;
    SpecialBlockTile tile;
    EXPECT_EQ(MatchLevelFlowUtil::GetCloudDirections(tile), (std::vector{Up, Down, Left, Right}));
    // 6 is 2 + 4, one bit for each of the two directions. A tile left as constructed, or one of
    // another kind, gives all four.
    tile.CloudCreaterDirection = 6;
    EXPECT_EQ(MatchLevelFlowUtil::GetCloudDirections(tile), (std::vector{Down, Left}));
    EXPECT_EQ(MatchLevelFlowUtil::GetCloudDirections(CandyTile()).size(), 4u);
}

TEST_F(MatchLevelFlowTest, ShufflesKeepEveryItem)
{
    std::vector<int> items{1, 2, 3, 4, 5, 6};
    auto copy = MatchLevelFlowUtil::ShuffleCopy(items);
    // Also shows that the original list is left alone: had it been shuffled along, the two would
    // be equal.
    EXPECT_NE(copy, items);
    EXPECT_THAT(copy, testing::UnorderedElementsAreArray(items));
    MatchLevelFlowUtil::ShuffleInPlace(copy);
    EXPECT_THAT(copy, testing::UnorderedElementsAreArray(items));
}

} // namespace
} // namespace NerioGame
