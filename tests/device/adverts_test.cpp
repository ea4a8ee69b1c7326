/*
 * Checks the desktop's adverts by what their listeners hear. The fixture turns each callback into
 * a note such as "shown-a_r"; a test asks for something, lets frames pass and compares the notes
 * taken since the last time. Requests and taps are answered in a later frame, so the tests also
 * check that nothing is noted before the next step.
 */
#include "device/desktop/desktop_adverts.h"

#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "tests/harness/engine_test.h"

namespace device {
namespace {

using namespace engine;

struct AdvertsTest : EngineTest
{
    AdvertsTest()
    {
        // Keeping a view is enough here, since the names passed in are literals and outlive the
        // listeners.
        auto note = [this](std::string_view what) {
            return Bind(this, [what](const std::string& unit) { Note(std::string(what) + "-" + unit); });
        };
        adverts.SetAdvertListener({.onLoaded = note("loaded"),
                                   .onLoadFailed = note("load-failed"),
                                   .onShown = note("shown"),
                                   .onShowFailed = note("show-failed"),
                                   .onClosed = note("closed"),
                                   .onClicked = note("clicked"),
                                   .onUserRewarded = note("rewarded")});
    }
    // Steps once so that the answer arrives, then drops its note: the test that follows sees just
    // what it causes itself.
    void Load(std::string_view unit)
    {
        adverts.Load("RewardVideo", unit);
        Step();
        TakeNotes();
    }
    void Tap(std::string_view element)
    {
        auto found = Object::FindInScenes("Device/" + std::string(element));
        ASSERT_TRUE(found) << element;
        found->Get<Button>()->Click();
        // Earlier notes must have been taken before a tap, or they show up here. What the tap
        // itself causes is heard after the step.
        EXPECT_EQ(TakeNotes(), "");
        Step();
    }

    DesktopAdverts& adverts = DesktopAdverts::Current();
};

TEST_F(AdvertsTest, AnswersComeInALaterFrameAndForTheWholeKind)
{
    adverts.Load("RewardVideo", "preload_r");
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "loaded-preload_r");
    // This unit was never loaded itself; it is ready because another of its kind is.
    EXPECT_TRUE(adverts.IsReady("lives_r"));
    EXPECT_FALSE(adverts.IsReady("victory_i"));
}

TEST_F(AdvertsTest, LoadsCanFailAndComeLate)
{
    adverts.hasAdverts = false;
    adverts.loadSeconds = 2;
    adverts.Load("RewardVideo", "lives_r");
    // The answer is due after 2 seconds: 1.9 is too early, and 0.2 more makes 2.1.
    Run(1.9);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "load-failed-lives_r");
    EXPECT_FALSE(adverts.IsReady("lives_r"));
}

TEST_F(AdvertsTest, ATestSaysHowTheNextOneEnds)
{
    struct Case
    {
        AdvertEnd end;
        std::string_view heard;
    };
    for (const Case& each :
         {Case{AdvertEnd::Rewarded, "shown-a_r rewarded-a_r closed-a_r"},
          Case{AdvertEnd::RewardedAfterClose, "shown-a_r closed-a_r rewarded-a_r"},
          Case{AdvertEnd::Skipped, "shown-a_r closed-a_r"}, Case{AdvertEnd::ShowFailed, "show-failed-a_r"}}) {
        Load("a_r");
        // Decides how the next show ends; without such an entry, the advert is really put on the
        // screen, as the tests below use it.
        adverts.ends.Add(each.end);
        adverts.Show("a_r");
        EXPECT_EQ(TakeNotes(), "");
        Step();
        EXPECT_EQ(TakeNotes(), each.heard);
        // A show that fails uses up the loaded advert as well, so the loop loads anew for each
        // case.
        EXPECT_FALSE(adverts.IsReady("a_r")) << "each is shown once";
    }
    // Nothing is loaded any more, so this fails without an entry in ends.
    adverts.Show("a_r");
    Step();
    EXPECT_EQ(TakeNotes(), "show-failed-a_r");
}

TEST_F(AdvertsTest, WhoeverWatchesToTheEndIsRewarded)
{
    Load("a_r");
    adverts.Show("a_r");
    Run(0.1);
    EXPECT_EQ(TakeNotes(), "shown-a_r");
    auto countdown = Object::FindInScenes("Device/Advert(Clone)/time/countdown")->Get<Text>();
    // The rest is rounded up: after 0.1 seconds 4.9 are left and it says 5, after 3.1 seconds 1.9
    // are left and it says 2.
    EXPECT_EQ(countdown->GetText(), "5");
    Run(3);
    EXPECT_EQ(countdown->GetText(), "2");
    Tap("Advert(Clone)/picture");
    EXPECT_EQ(TakeNotes(), "clicked-a_r");
    Run(2);
    // The reward comes when the 5 seconds are over, before the advert is closed.
    EXPECT_EQ(TakeNotes(), "rewarded-a_r");
    Tap("Advert(Clone)/closeButton");
    EXPECT_EQ(TakeNotes(), "closed-a_r");
}

TEST_F(AdvertsTest, WhoeverLeavesEarlyIsNot)
{
    Load("a_r");
    adverts.Show("a_r");
    Run(4.9);
    EXPECT_EQ(TakeNotes(), "shown-a_r");
    Tap("Advert(Clone)/closeButton");
    // Goes on past the fifth second, to show that a closed advert gives no reward later.
    Run(1);
    EXPECT_EQ(TakeNotes(), "closed-a_r");
}

TEST_F(AdvertsTest, ABannerStaysUntilItIsHidden)
{
    adverts.Place("bottom_b", R"({"vertical":1,"horizontal":0,"dpWidth":0,"dpOffsetX":0,"dpOffsetY":0})");
    adverts.Show("bottom_b");
    // The banner is there at once, without a step between.
    auto banner = Object::FindInScenes("Device/Banner(Clone)");
    ASSERT_TRUE(banner);
    Step();
    EXPECT_EQ(banner->Rect()->AnchorMin().y, 1);
    Screen::SetSize(1920, 812);
    Step();
    EXPECT_EQ(banner->GetAbove<Canvas>()->ScaleFactor(), 1); // it doesn't grow over a wide window
    adverts.Hide("bottom_b");
    EXPECT_FALSE(banner->IsActive());
    adverts.Show("bottom_b");
    EXPECT_TRUE(banner->IsActive());
    // Hiding keeps the object and showing wakes the same one; destroying ends it, and the
    // reference turns false.
    adverts.Destroy("bottom_b");
    EXPECT_FALSE(banner);
}

// A phone build puts its own publisher in the place of the desktop's, as this one does.
struct SilentAdverts : DesktopAdverts
{
    void Load(std::string_view, std::string_view unit) override { engine::Note("silent-" + std::string(unit)); }
};

TEST_F(AdvertsTest, AnotherServiceTakesItsPlaceForTheRun)
{
    Adverts::Use(std::make_unique<SilentAdverts>());
    Adverts::Current().Load("RewardVideo", "a_r");
    EXPECT_EQ(TakeNotes(), "silent-a_r");
}

} // namespace
} // namespace device
