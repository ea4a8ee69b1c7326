/*
 * Works toggles, sliders and scroll views with taps, drags, the wheel and direct calls, and checks
 * what they report and where things end up. Controls made by `Noted` write their name and new
 * value into the notes, so a missing or repeated report shows in the text. The scroll tests share
 * one view and read the height of its content after frames have run, since inertia and swinging
 * back take time.
 */
#include "engine/tween/tweens.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class ControlsTest : public UiTest
{
protected:
    // The handler takes a float whatever the control reports, so a toggle reads as "a1" or "a0"
    // and a slider as "s7".
    template<class Control> static Ref<Control> Noted(Object& object)
    {
        auto control = object.Add<Control>();
        control->changed = Bind(&object, [&object](float value) { Note(object.Name() + Format("{}", value)); });
        return control;
    }
};

TEST_F(ControlsTest, TogglesReportChangesAndOnlyOneOfAGroupIsOn)
{
    auto group = root->Add<ToggleGroup>();
    auto a = Noted<Toggle>(Picture(*root, "a", {0, 0, 50, 50}));
    auto b = Noted<Toggle>(Picture(*root, "b", {50, 0, 50, 50}));
    for (auto& toggle : {a, b}) toggle->SetGroup(group);
    a->SetOn(true);
    // Already on, so this must not report again.
    a->SetOn(true);
    EXPECT_EQ(TakeNotes(), "a1");
    Tap({60, 10});
    // The one that was on reports that it went off before the new one reports that it is on.
    EXPECT_EQ(TakeNotes(), "a0 b1");
    Tap({60, 10});
    EXPECT_EQ(TakeNotes(), "") << "one stays on";
    group->allowsNone = true;
    Tap({60, 10});
    EXPECT_EQ(TakeNotes(), "b0");
}

TEST_F(ControlsTest, ASliderFollowsTheFingerAndReportsEachValueOnce)
{
    Object& track = Picture(*root, "s", {100, 0, 100, 20});
    auto slider = Noted<Slider>(track);
    slider->knob = Picture(track, "knob", {0, 0, 20, 20});
    slider->knob->Rect()->SetPivot({0.5f, 0});
    slider->SetRange(0, 10);
    slider->SetWholeNumbers(true);

    slider->SetValue(3);
    // Rounds to 3, which is the value already, so nothing is reported.
    slider->SetValue(3.2f);
    EXPECT_EQ(TakeNotes(), "s3");
    // 3 of 10 on a track 100 wide. The knob's pivot is in its middle, so its centre is what lies
    // at 30.
    EXPECT_FLOAT_EQ(slider->knob->Rect()->BoundsIn(*track.Rect()).Centre().x, 30);
    Press({170, 5});
    EXPECT_EQ(TakeNotes(), "s7");
    // 71 along the track is 7.1, which rounds to 7 and stays silent. The next move goes past the
    // end and is held at 10.
    MoveTo({171, 5});
    MoveTo({300, 5});
    EXPECT_EQ(TakeNotes(), "s10");
}

class ScrollTest : public UiTest
{
protected:
    // The view is 100 x 100, its content 100 x 300. It shows the top.
    ScrollTest() : view(*Picture(*root, "view", {0, 0, 100, 100}).Add<ScrollView>())
    {
        // At -200 the top of the content, -200 + 300, meets the top of the view at 100. At 0 the
        // lower edges meet, so the way to scroll is 200.
        view.content = Picture(view.Owner(), "content", {0, -200, 100, 300}).Rect();
    }
    float Y() const { return view.content->Position().y; }

    ScrollView& view;
};

TEST_F(ScrollTest, PositionsRunFromBottomToTop)
{
    EXPECT_EQ(view.Position().y, 1);
    view.SetPositionY(0);
    EXPECT_NEAR(Y(), 0, 0.001f);
    view.SetPositionY(0.25f);
    // A quarter of the 200 units from the bottom: -200 * 0.25.
    EXPECT_NEAR(Y(), -50, 0.001f);
    view.content->SetHeight(50);
    EXPECT_EQ(view.Position().y, 0);
}

TEST_F(ScrollTest, APositionHoldsWhileADialogSpringsInFromNothing)
{
    // At scale 0 there is no way back from the screen to local units, yet the position must still
    // be read and written correctly.
    root->SetLocalScale(0.0f);
    Step();
    EXPECT_EQ(view.Position().y, 1);
    view.SetPositionY(0.25f);
    Step(2);
    root->SetLocalScale(0.5f);
    Step(2);
    EXPECT_NEAR(view.Position().y, 0.25f, 0.001f);
    EXPECT_NEAR(Y(), -50, 0.001f);
}

TEST_F(ScrollTest, TheContentFollowsTheFingerAndGlidesOnUntilItIsWritten)
{
    Press({50, 20});
    MoveTo({50, 40});
    // The move that starts the drag doesn't shift the content. Later moves count from 40, so 55
    // gives -200 + 15 and 70 gives -200 + 30.
    EXPECT_NEAR(Y(), -200, 0.001f) << "from where the drag began";
    MoveTo({50, 55});
    EXPECT_NEAR(Y(), -185, 0.001f);
    MoveTo({50, 70});
    EXPECT_NEAR(Y(), -170, 0.001f);
    Release();
    float before = Y();
    Step();
    EXPECT_GT(Y(), before + 1);

    view.SetPositionY(0.5f);
    EXPECT_NEAR(Y(), -100, 0.001f);
    Run(1);
    EXPECT_NEAR(Y(), -100, 0.001f) << "writing the position ends inertia";
}

TEST_F(ScrollTest, APressStopsIt)
{
    view.SetVelocity({0, 300});
    Step();
    EXPECT_GT(Y(), -200);
    Press({50, 50});
    float held = Y();
    Run(0.5);
    // An exact comparison, because the held content must not creep. It also lies between its ends,
    // so nothing draws it back.
    EXPECT_EQ(Y(), held);
}

TEST_F(ScrollTest, AFingerTakesOverWhatScrollsByItself)
{
    ScrollTo(view, {0, 0}, 1);
    Run(0.2);
    Press({50, 20});
    MoveTo({50, 40});
    float taken = Y();
    // Longer than what would be left of the scroll, so it would show if that still ran beneath the
    // resting finger.
    Run(1);
    EXPECT_EQ(Y(), taken);
}

TEST_F(ScrollTest, ItSwingsBackFromBeyondItsEnds)
{
    // 40 beyond the top end. The sideways shift has to survive the swing back, as checked below.
    view.content->SetPosition({30, -240}); // it scrolls up and down only
    Step();
    EXPECT_LT(Y(), -200);
    EXPECT_GT(Y(), -240);
    Run(1);
    EXPECT_NEAR(Y(), -200, 0.001f);
    EXPECT_EQ(view.content->Position().x, 30);

    view.movement = ScrollView::Movement::Free;
    view.content->SetPosition({0, -240});
    Run(1);
    EXPECT_NEAR(Y(), -240, 0.001f);

    view.movement = ScrollView::Movement::Clamped;
    // Clamped content is put back within a single frame, without a swing.
    Step();
    EXPECT_NEAR(Y(), -200, 0.001f);
}

TEST_F(ScrollTest, WheelAndBarMoveIt)
{
    Object& track = Picture(*root, "track", {200, 0, 10, 100});
    auto bar = track.Add<Scrollbar>();
    bar->knob = Picture(track, "knob", {0, 0, 10, 10});
    view.verticalBar = bar;
    // Switched off and on again, so that the view starts up with the bar already in place.
    view.SetEnabled(false);
    view.SetEnabled(true);
    view.SetPositionY(1);
    // 100 of 300 units are in view.
    EXPECT_FLOAT_EQ(bar->Size(), 1 / 3.0f);
    EXPECT_EQ(bar->Value(), 1);

    MoveTo({50, 50});
    Input::WheelTurned(-1);
    Step();
    // One notch moves the content by 40, which leaves 160 of 200 units below: a value of 0.8.
    EXPECT_NEAR(Y(), -160, 0.001f);
    EXPECT_FLOAT_EQ(bar->Value(), 0.8f);
    bar->SetValue(0);
    EXPECT_NEAR(Y(), 0, 0.001f);
}

} // namespace
} // namespace engine
