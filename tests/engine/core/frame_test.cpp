/*
 * Checks what happens within one Frame::Step and in which order: posted work, hooks, routines,
 * timers and the freeing of destroyed objects. The tests set things up, clear the notes with
 * TakeNotes, step, and compare the notes as one string, so the order of the words is the order of
 * the calls. Pausing, quitting, the clocks, allocations and listeners are covered too.
 */
#include "engine/core/frame.h"

#include "engine/core/listeners.h"
#include "engine/core/main_thread.h"
#include "engine/core/timer.h"
#include "tests/harness/allocations.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using FrameTest = EngineTest;

struct Timed : Component
{
    ~Timed() override { Note("freed"); }
    // The method hides the type of the same name, hence engine::Wait. The text is taken by value
    // because the routine goes on after its caller has returned, when a reference would dangle.
    Routine Wait(engine::Wait wait, std::string what)
    {
        co_await wait;
        Note(what);
    }
};

TEST_F(FrameTest, EverythingHasItsTurnInOneFixedOrder)
{
    Object& object = Object::Create("object");
    Timed& timed = *object.Add<Timed>();
    // The timer destroys the object after its routine has had its turn. Its memory goes only at
    // the end of the frame, which is why "freed" comes last.
    StartTimer(&object, 0, Bind(&object, [&object] {
        Note("timer");
        object.Destroy();
    }));
    Timed& other = *Object::Create("other").Add<Timed>();
    other.StartRoutine(other.Wait(EndOfFrame(), "end"));
    timed.StartRoutine(timed.Wait(NextFrame(), "routine"));
    WatchFrames(other.Owner());
    MainThread::Post([] { Note("posted"); });
    TakeNotes();

    Step();
    EXPECT_EQ(TakeNotes(), "posted other.Started other.Update routine timer other.LateUpdate end freed");
}

TEST_F(FrameTest, PausedComesBeforeQuittingAndOnlyOnce)
{
    Recorder& recorder = Watch(Object::Create("menu"));
    // A disabled component hears nothing of the pause, so "off" must not turn up in the notes.
    Watch(Object::Create("off")).SetEnabled(false);
    TakeNotes();
    Frame::Pause(true);
    Frame::Pause(true);
    Frame::Pause(false);
    EXPECT_EQ(TakeNotes(), "menu.Paused menu.Resumed");

    recorder.on["Started"] = [] { Frame::Quit(); };
    Step();
    EXPECT_EQ(TakeNotes(), "menu.Started menu.Paused menu.Quitting");
    EXPECT_TRUE(Frame::IsQuitting());
}

TEST_F(FrameTest, ALongPauseIsCutShortInGameTimeOnly)
{
    Clock::SetScale(2);
    Frame::Step(60);
    // Of the 60 seconds the game clock takes a third of a second, doubled by the scale: 2 / 3. The
    // real clock takes them all.
    EXPECT_DOUBLE_EQ(Clock::Now(), 2.0 / 3);
    EXPECT_DOUBLE_EQ(Clock::RealNow(), 60);
}

TEST_F(FrameTest, AnIdleFrameAllocatesNothing)
{
    Timed& timed = *Object::Create("object").Add<Timed>();
    timed.StartRoutine(timed.Wait(Seconds(10), "late"));
    timed.CallLater(10, Bind(&timed, &Timed::StopRoutines));
    struct Mover : Component
    {
        void Update() override { Owner().SetLocalPosition({0, 1, 0}); }
    };
    timed.Owner().AddChild("child").Add<Mover>();
    // The first frames may still allocate while things start and buffers grow, so counting begins
    // after them.
    Step(3);
    int64_t before = Allocations();
    Step(10);
    EXPECT_EQ(Allocations(), before);
}

TEST_F(FrameTest, ListenersMayRemoveEachOtherWhileTheyAreTold)
{
    Listeners<int> listeners;
    Tracked first, second;
    Action<int> secondHears = Bind(&second, [] { Note("second"); });
    Action<int> firstHears = Bind(&first, [&](int number) {
        Note("first" + std::to_string(number));
        // The second listener is taken out before its turn comes, so it must not be told any more.
        listeners.Remove(secondHears);
    });
    listeners.Add(firstHears);
    // Adding the same action again has no effect, as the single "first1" shows.
    listeners.Add(firstHears);
    listeners.Add(secondHears);
    listeners.Tell(1);
    EXPECT_EQ(TakeNotes(), "first1");
}

} // namespace
} // namespace engine
