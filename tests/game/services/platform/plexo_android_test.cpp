/*
 * Tests the bridge between the game and the advert and analytics platform, in both directions.
 * Calls made by the game are compared with the list of texts that the desktop platform keeps, and
 * events raised by the platform are turned into notes by handlers. Initialization comes first, as
 * calls made before it don't reach the platform.
 */
#include "game/services/platform/plexo_android.h"

#include <gmock/gmock.h>

#include "device/desktop/desktop_adverts.h"
#include "tests/harness/engine_test.h"

namespace Ombrix::Plexo {
namespace {

using testing::ElementsAre;

struct PlexoAndroidTest : EngineTest
{
    device::DesktopAdverts& platform = device::DesktopAdverts::Current();
    PlexoApi::Handlers& callbacks = PlexoApi::Callbacks();
};

TEST_F(PlexoAndroidTest, NothingIsAskedOfThePlatformBeforeItIsInitialized)
{
    PlexoAndroid::LoadAd(AdType::RewardVideo, "tu_a_r");
    EXPECT_FALSE(PlexoAndroid::IsAdReady("tu_a_r"));
    // The early load is dropped and not kept for later: the list below starts with Init and has no
    // load of tu_a_r.
    EXPECT_TRUE(platform.calls.empty());
    PlexoAndroid::InitSDK();
    PlexoAndroid::LoadAd(AdType::Banner, "tu_a_b");
    PlexoAndroid::SetAdViewPosition("tu_a_b", {.vertical = AdPositionVertical::Bottom});
    EXPECT_THAT(platform.calls,
                ElementsAre("Init", "Load Banner tu_a_b",
                            R"(Place tu_a_b {"vertical":2,"horizontal":0,"dpWidth":0,"dpOffsetX":0,"dpOffsetY":0})"));
}

TEST_F(PlexoAndroidTest, WhatThePlatformSaysReachesWhoWantsToHearIt)
{
    auto onAd = [](const std::string& unit, AdState state) { Note(unit + "-" + NameOf(state)); };
    auto onAttribution = [](const AttributionInfo& info) { Note(info.mediaSource + "-" + info.adName); };
    // Kept in a variable because Remove further down needs the same action that was added.
    Action<const std::string&, AdState> hearAd = Bind(this, onAd);
    callbacks.OnAd.Add(hearAd);
    callbacks.OnAttributionChanged.Add(Bind(this, onAttribution));
    callbacks.OnRemoteConfigUpdated.Add(Bind(this, [] { Note("config"); }));
    PlexoAndroid::InitSDK();
    // A second initialization must not connect the handlers twice, or each note would appear
    // double.
    PlexoAndroid::InitSDK();
    PlexoAndroid::LoadAd(AdType::RewardVideo, "tu_a_r");
    platform.ChangeAttribution(R"({"adName":"spring"})");
    platform.ChangeAttribution("");
    platform.UpdateRemoteConfig();
    Step();
    // The attribution has no media source, hence nothing before "-spring". The empty one leaves no
    // note.
    EXPECT_EQ(TakeNotes(), "tu_a_r-Loaded -spring config");

    callbacks.OnAd.Remove(hearAd);
    // Broken JSON ends as a logged error and doesn't reach the handler. The error must be
    // announced before it happens.
    ExpectError("#EXCEPTION# plexo_wrapper.android.onAttributionChanged: ");
    platform.ChangeAttribution("{broken");
    PlexoAndroid::LoadAd(AdType::RewardVideo, "tu_a_r");
    Step();
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(PlexoAndroidTest, PropertiesOfTheMomentGoWithEveryEvent)
{
    PlexoAndroid::InitSDK();
    // The property without a value is left out; numbers stay numbers and aren't quoted.
    PlexoAndroid::LogEvent("one", {{"left out", {}}, {"text", "a"}, {"whole", 2}, {"real", 2.5}});
    // The function is asked when an event is logged, so "two" carries the theme as a second object
    // while "one", logged before, has none.
    callbacks.onDynamicSuperProperty = Bind(this, [] { return PlexoApi::SuperProperties{{"theme", "spring"}}; });
    PlexoAndroid::LogEvent("two", {});
    EXPECT_THAT(platform.calls, ElementsAre("Init", R"(LogEvent one {"text":"a","whole":2,"real":2.5})",
                                            R"(LogEvent two {} {"theme":"spring"})"));
}

} // namespace
} // namespace Ombrix::Plexo
