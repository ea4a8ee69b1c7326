#include "game/framework/input_manager.h"

#include "engine/core/frame.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct InputManagerTest : UiTest
{
    InputManagerTest()
    {
        input.doubleClick.Add(Bind(this, [] { Note("doubleClick"); }));
        input.mouseDown.Add(Bind(this, [] { Note("mouseDown"); }));
        input.mouseUp.Add(Bind(this, [] { Note("mouseUp"); }));
        input.mouseHover.Add(Bind(this, [] { Note("hover"); }));
        input.mouseDragStart.Add(Bind(this, [] { Note("dragStart"); }));
        input.mouseDrag.Add(Bind(this, [](Vec2 moved) { Note(Format("drag({0},{1})", moved.x, moved.y)); }));
        input.mouseSlide.Add(Bind(this, [](Vec2 to) { Note(Format("slide({0:0.0},{1:0.0})", to.x, to.y)); }));
        input.escapeClick.Add(Bind(this, [] { Note("escape"); }));
        At(9);
    }

    void At(double time) { Frame::Step(time - Clock::RealNow()); }
    void PressAt(double time, Vec2 point)
    {
        Input::PointerMoved(point);
        Input::PointerChanged(0, true);
        At(time);
    }
    void MoveAt(double time, Vec2 point)
    {
        Input::PointerMoved(point);
        At(time);
    }
    void ReleaseAt(double time)
    {
        Input::PointerChanged(0, false);
        At(time);
    }
    void Click(double time, Vec2 point)
    {
        PressAt(time, point);
        ReleaseAt(time + 0.05);
    }

    InputManager& input = InputManager::Instance();
};

TEST_F(InputManagerTest, ADoubleClickIsTwoPressesCloseInTimeAndPlace)
{
    struct
    {
        double secondAt;
        Vec2 secondPoint;
        const char* heard;
    } cases[] = {
        {10.3, {110, 100}, "doubleClick"},
        {10.36, {110, 100}, "mouseDown"},
        {10.3, {120, 100}, "mouseDown"},
        {10.3, {112, 116}, "mouseDown"},
    };
    double start = 0;
    for (auto& [secondAt, point, heard] : cases) {
        Click(start + 10, {100, 100});
        EXPECT_EQ(TakeNotes(), "mouseDown mouseUp");
        PressAt(start + secondAt, point);
        EXPECT_EQ(TakeNotes(), heard) << secondAt << " " << point.x;
        ReleaseAt(start + secondAt + 0.01);
        TakeNotes();
        start += 10;
    }
}

TEST_F(InputManagerTest, AThirdPressBeginsAnew)
{
    Click(10, {100, 100});
    Click(10.3, {110, 100});
    Click(10.4, {110, 100});
    EXPECT_EQ(TakeNotes(), "mouseDown mouseUp doubleClick mouseUp mouseDown mouseUp");
}

TEST_F(InputManagerTest, WhoHoldsStillFirstNeitherDragsNorSlides)
{
    PressAt(10, {100, 100});
    MoveAt(10.5, {100, 100});
    MoveAt(10.6, {300, 100});
    ReleaseAt(10.7);
    EXPECT_EQ(TakeNotes(), "mouseDown hover hover mouseUp");
}

TEST_F(InputManagerTest, AFlickDragsAndSlidesInItsDirection)
{
    PressAt(10, {100, 100});
    MoveAt(10.1, {100, 160});
    MoveAt(10.2, {103, 170});
    ReleaseAt(10.3);
    EXPECT_EQ(TakeNotes(), "mouseDown dragStart hover drag(3,10) hover slide(0.0,1.0) mouseUp");
}

TEST_F(InputManagerTest, OverTheInterfaceOnlyThePressIsLeftOut)
{
    Picture(*root, "button", {50, 50, 100, 100});
    Click(10, {100, 100});
    EXPECT_EQ(TakeNotes(), "mouseUp");
    Click(10.2, {100, 100});
    EXPECT_EQ(TakeNotes(), "doubleClick mouseUp");
}

TEST_F(InputManagerTest, TheBackKeyIsHeardOnlyWhileNoFingerIsDown)
{
    auto pressBack = [&](double time) {
        for (int i = 0; i < 3; ++i) { // a held key repeats
            Input::KeyChanged(Key::Back, 0, true);
            At(time + i * 0.001);
        }
        Input::KeyChanged(Key::Back, 0, false);
        At(time + 0.01);
    };
    pressBack(10);
    EXPECT_EQ(TakeNotes(), "escape");
    PressAt(11, {100, 100});
    TakeNotes();
    pressBack(11.1);
    EXPECT_EQ(TakeNotes(), "hover hover hover hover");
}

TEST_F(InputManagerTest, SwitchedOffItHearsNothing)
{
    MoveAt(9.5, {5, 6});
    EXPECT_EQ(input.mousePosition(), Vec3(5, 6, 0));
    input.SetEnable(false);
    Input::KeyChanged(Key::Back, 0, true);
    PressAt(10, {100, 100});
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(input.mousePosition(), Vec3(0));
    EXPECT_FALSE(input.GetKeyDown(Key::Back));
    EXPECT_TRUE(input.touchs().empty());
    EXPECT_EQ(input.GetMoveDelta(), Vec2(95, 94));
}

} // namespace
} // namespace NerioGame
