/*
 * Checks when revenue, adverts and levels reach the targets listed in a JSON asset. The fixture
 * writes that file and adds its folder before a test reports any progress. A milestone that is
 * reached leaves a key in the preferences, and the tests read these keys to see what has happened.
 * Revenue adds up from payment to payment, so the order and the amounts within a test matter.
 */
#include "engine/assets/assets.h"
#include "engine/io/preferences.h"
#include "game/services/analytics/milestones.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/services/analytics/user_lt_manager.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct MilestonesTest : EngineTest
{
    MilestonesTest()
    {
        Files::CreateFolder(content / "GameMain/ArtResources/Common");
        Files::Write(content / "GameMain/ArtResources/Common/UserAjustEventConfig.json", R"({
            "arpEvents":      [{"name":"both","adjustEventAndroid":"both","targetArp":10,"arpType":3},
                               {"name":"paid","adjustEventAndroid":"paid","targetArp":2.97,"arpType":2}],
            "arpEventsDay0":  [{"name":"first day","adjustEventAndroid":"early","targetArp":1,"arpType":2}],
            "adIpuEvents":    [{"name":"adverts","adjustEventAndroid":"adverts","targetCount":5}],
            "levelEvents":    [{"name":"level","adjustEventAndroid":"level","targetLevel":10},
                               {"name":"no token","adjustEventAndroid":" ","targetLevel":11}]})");
        Assets::AddFolder(content.path);
    }
    // Gives the names in the order of the stored keys, not in that in which they were reached,
    // each followed by a blank.
    std::string Reached() const
    {
        std::string all;
        constexpr std::string_view prefix = "adjust_recorded_";
        for (const std::string& key : Preferences::Keys()) {
            if (key.starts_with(prefix)) all += key.substr(prefix.size()) + " ";
        }
        return all;
    }

    TestFolder content;
    UserArpManager& revenue = UserArpManager::Instance();
};

TEST_F(MilestonesTest, RevenueCountsInWholeCents)
{
    // 0.99 has no exact binary form, so a plain sum of three could miss 2.97. After two payments,
    // at 1.98, nothing may be reached yet.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Reached(), "");
        revenue.RecordArp(ArpType::IAP, 0.99);
    }
    EXPECT_EQ(Reached(), "paid "); // exactly 2.97
    EXPECT_EQ(Preferences::GetText("user_arp_IAP"), "2.97");
    // This kind of revenue counts for nothing, otherwise the 50 would reach the target of 10 at
    // once.
    revenue.RecordArp(ArpType::NONE, 50);
    revenue.SetCurrentArpValue(ArpType::AD, 4);
    // Purchases now make 2.97 + 3.02 = 5.99, and with 4 from adverts 9.99, one cent short of 10.
    // The next cent reaches it.
    revenue.RecordArp(ArpType::IAP, 3.02);
    EXPECT_EQ(Reached(), "paid ");
    revenue.RecordArp(ArpType::IAP, 0.01);
    EXPECT_EQ(Reached(), "both paid ");
}

TEST_F(MilestonesTest, SomeCountOnTheFirstDayOnly)
{
    // The amount meets the target of 1, but no first day has been recorded yet, so it doesn't
    // count as reached.
    revenue.RecordArp(ArpType::IAP, 1);
    EXPECT_EQ(Reached(), "");
    UserLTManager::RecordActivateTime();
    // 0.5 alone is below the target, so the 1 from before is included.
    revenue.RecordArp(ArpType::IAP, 0.5);
    EXPECT_EQ(Reached(), "early ");
}

TEST_F(MilestonesTest, AdvertsAndLevelsCount)
{
    revenue.CheckAdCount(4);
    // A level must be met exactly: 11 and 12 are past the target of 10 but don't reach it. Level
    // 11 has an entry of its own, but its token is blank, so nothing is recorded.
    for (int level : {9, 11, 12}) AnalyticsRecorder::OnUserLevelChange(level);
    EXPECT_EQ(Reached(), "");
    // Adverts need only be enough: 6 passes the target of 5, which the 4 above didn't.
    revenue.CheckAdCount(6);
    AnalyticsRecorder::OnUserLevelChange(10);
    EXPECT_EQ(Reached(), "adverts level ");
}

} // namespace
} // namespace NerioGame
