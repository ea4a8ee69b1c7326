#include "game/services/analytics/fb_remote_config_manager.h"

#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using FBRemoteConfigManagerTest = engine::EngineTest;

TEST_F(FBRemoteConfigManagerTest, RegionsMayReportUnlessOthersAreListed)
{
    auto& config = FBRemoteConfigManager::Instance();
    EXPECT_TRUE(config.RegionCanRecord("DE"));
    config.recordRegionFiltering = R"({"iOS":{"regions":["DE"]},"Android":{"regions":["US","GB"]}})";
    EXPECT_TRUE(config.RegionCanRecord("GB"));
    EXPECT_FALSE(config.RegionCanRecord("DE"));
    EXPECT_FALSE(config.RegionCanRecord("gb"));
    config.recordRegionFiltering = R"({"iOS":{"regions":["US"]}})";
    EXPECT_TRUE(config.RegionCanRecord("DE"));
}

TEST_F(FBRemoteConfigManagerTest, WithoutAServerTheBuiltInValuesHold)
{
    auto& config = FBRemoteConfigManager::Instance();
    EXPECT_EQ(config.GetLongValue("kPurchaseGuideLimit"), 1);
    EXPECT_EQ(config.GetStringValue("KRecordRegionFiltering"), R"({"iOS":{"regions":[]},"Android":{"regions":[]}})");
    EXPECT_EQ(config.GetStringValue("KBannerAdConfig"), "");
}

} // namespace
} // namespace NerioGame
