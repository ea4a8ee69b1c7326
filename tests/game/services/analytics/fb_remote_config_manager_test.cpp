#include "game/services/analytics/fb_remote_config_manager.h"

#include "device/desktop/desktop_remote_config.h"
#include "tests/harness/engine_test.h"

#include <gmock/gmock.h>

namespace NerioGame {
namespace {

using FBRemoteConfigManagerTest = engine::EngineTest;

TEST_F(FBRemoteConfigManagerTest, RegionsMayReportUnlessOthersAreListed)
{
    auto& config = FBRemoteConfigManager::Instance();
    EXPECT_TRUE(config.RegionCanRecord("DE"));
    // Only the Android list counts here: DE is listed for iOS alone and is refused. Case matters,
    // so "gb" doesn't match "GB".
    config.recordRegionFiltering = R"({"iOS":{"regions":["DE"]},"Android":{"regions":["US","GB"]}})";
    EXPECT_TRUE(config.RegionCanRecord("GB"));
    EXPECT_FALSE(config.RegionCanRecord("DE"));
    EXPECT_FALSE(config.RegionCanRecord("gb"));
    // With no entry for Android there is no limit, so DE may report again.
    config.recordRegionFiltering = R"({"iOS":{"regions":["US"]}})";
    EXPECT_TRUE(config.RegionCanRecord("DE"));
}

TEST_F(FBRemoteConfigManagerTest, WhatIsFetchedHoldsUnlessItIsEmptyOrDoesntFit)
{
    auto& server = device::DesktopRemoteConfig::Current();
    // The "0" is a real value and must be taken, whereas the empty text must not wipe out the
    // built-in one. The last value isn't valid JSON and has to be refused with an error.
    server.served = {{"kPurchaseGuideLimit", "0"},
                     {"KScoreGuideShouldShow", ""},
                     {"kNewChapterStoryHasUpdate", R"({"Android":{"checkUpdate":1,"latestChapter":1}})"},
                     {"KRecordRegionFiltering", "{broken"}};
    auto& config = FBRemoteConfigManager::Instance();
    auto evaluation = config.evaluationShouldShow;
    // Still the built-in answer, because the fetch only ends during the steps below.
    EXPECT_FALSE(config.NewChapterHasUpadated());
    ExpectError("KRecordRegionFiltering");
    Step(4);
    EXPECT_EQ(config.PurchaseGuideLimit, 0);
    EXPECT_EQ(config.evaluationShouldShow, evaluation);
    EXPECT_TRUE(config.NewChapterHasUpadated());
    EXPECT_TRUE(config.RegionCanRecord("DE"));
}

TEST_F(FBRemoteConfigManagerTest, AValueOfTheWrongKindIsRefusedAndTheOldOneKept)
{
    // None of these has the kind its key needs: a word instead of a number, lists or a bare number
    // instead of objects, and a list as the value of checkUpdate.
    const std::pair<std::string, std::string> values[] = {
        {"kPurchaseGuideLimit", "often"},     {"KScoreGuideShouldShow", R"({"android":[1],"ios":{}})"},
        {"kNewVersionDialogShouldShow", "7"}, {"kNewChapterStoryHasUpdate", R"({"Android":{"checkUpdate":[]}})"},
        {"KRecordRegionFiltering", "[]"},
    };
    auto& config = FBRemoteConfigManager::Instance();
    // These are copies, so the comparison at the end is with the old texts and not with the fields
    // themselves.
    std::string before[] = {config.evaluationShouldShow, config.newVersionDialogShouldShow,
                            config.newChapterStoryHasUpdate, config.recordRegionFiltering};
    for (auto& [key, value] : values) {
        device::DesktopRemoteConfig::Current().served[key] = value;
        // Each refusal must log an error that names its key, so five errors are due during the
        // steps.
        ExpectError(key);
    }
    Step(4);
    EXPECT_EQ(config.PurchaseGuideLimit, 1);
    EXPECT_THAT(before, testing::ElementsAre(config.evaluationShouldShow, config.newVersionDialogShouldShow,
                                             config.newChapterStoryHasUpdate, config.recordRegionFiltering));
}

TEST_F(FBRemoteConfigManagerTest, TheAddressForMessagesIsKeptOutOfTheLog)
{
    std::string log;
    // Kept in a variable because the same action is needed again to stop listening.
    engine::Action<const engine::LogLine&> hear =
        Bind(this, [&log](const engine::LogLine& line) { log += line.text + "\n"; });
    Log::Listen(hear);
    auto& config = FBRemoteConfigManager::Instance();
    Step(4);
    // The action writes to the local log text, so it must not be called after this test has ended.
    Log::StopListening(hear);
    // An empty token would be found in any text, and the last check would fail for the wrong
    // reason.
    ASSERT_NE(config.FCMtoken(), "");
    // Shows that the arrival was logged at all. Without this, a silent log would pass the next
    // check too.
    EXPECT_NE(log.find("Received Registration Token"), log.npos);
    EXPECT_EQ(log.find(config.FCMtoken()), log.npos);
}

TEST_F(FBRemoteConfigManagerTest, WithoutAServerTheBuiltInValuesHold)
{
    using Answer = device::FetchAnswer;
    auto& server = device::DesktopRemoteConfig::Current();
    server.served = {{"kPurchaseGuideLimit", "7"}};
    // The server has a 7 to offer, but the fetch is answered with a failure, so the limit stays at
    // 1, both in the field and when asked for by key.
    server.answers.Add(Answer{.status = device::FetchStatus::Failure, .failure = device::FetchFailure::Throttled});
    auto& config = FBRemoteConfigManager::Instance();
    Step(4);
    EXPECT_EQ(config.PurchaseGuideLimit, 1);
    EXPECT_EQ(config.GetLongValue("kPurchaseGuideLimit"), 1);
    EXPECT_EQ(config.GetStringValue("KRecordRegionFiltering"), R"({"iOS":{"regions":[]},"Android":{"regions":[]}})");
    EXPECT_EQ(config.GetStringValue("KBannerAdConfig"), "");
}

} // namespace
} // namespace NerioGame
