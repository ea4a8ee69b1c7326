/*
 * Checks when routines, which are coroutines owned by a component or a record, go on after a wait
 * and what ends them. StartRoutine runs a routine up to its first co_await, and later frames
 * resume it once its wait is over. The routines write notes with frame numbers, and a test steps
 * the clock and compares the notes taken since the last look. A frame lasts 1/45 of a second here,
 * from which the expected numbers follow. The later tests turn to ownership: which objects keep a
 * routine going, and which take it down with them.
 */
#include "engine/core/routine.h"

#include "engine/core/error.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

// Notes the frame in which each step of its routines runs.
struct Worker : Component
{
    int ready = 0;
    int64_t begun = 0;

    // The number after the @ is the count of frames since `begun`. Where a test leaves that at 0,
    // it is the number of the current frame.
    void Mark(std::string_view what) { Note(std::string(what) + "@" + std::to_string(Clock::Frame() - begun)); }

    // The same Wait is awaited `count` times, so it has to begin afresh at each co_await.
    Routine Times(Wait wait, int count = 1)
    {
        for (int i = 0; i < count; ++i) {
            co_await wait;
            Mark("done");
        }
    }
    Routine Stay(std::string name)
    {
        co_await Seconds(100);
        Note(name);
    }
    Routine Forever()
    {
        while (true) {
            Mark("turn");
            co_await NextFrame();
        }
    }
    Routine StopAllAndGoOn()
    {
        co_await NextFrame();
        // This stops the running routine too. Its code still goes on to the next co_await, so
        // "still" is noted, but it is not resumed from there.
        StopRoutines();
        Note("still");
        co_await NextFrame();
        Note("never");
    }
    Routine DestroyOwnObject(std::string text)
    {
        co_await NextFrame();
        Owner().Destroy();
        // `text` lives in the coroutine's frame and IsRunning is called on the destroyed
        // component, so neither may be freed before the routine reaches its next wait.
        Note(text + (IsRunning() ? "runs" : "gone"));
        co_await NextFrame();
        Note("never");
    }
    Routine After(RoutineHandle other)
    {
        co_await other;
        Mark("after");
    }
    Routine Fail()
    {
        co_await NextFrame();
        throw Error("no such piece");
    }
};

struct RoutineTest : EngineTest
{
    Worker& worker = *Object::Create("worker").Add<Worker>();
};

TEST_F(RoutineTest, EveryWaitGivesUpControlAndIsDueToTheFrame)
{
    struct Case
    {
        Wait wait;
        const char* done;
    };
    // A wait ends in the first frame at which its time has passed. 0.02 s is less than one frame
    // of 0.0222 s, 0.03 s needs two, and 0.1 s needs five, since four make only 0.089 s. Zero,
    // negative times and conditions that hold already still cost a frame.
    for (auto& [wait, done] : {
             Case{NextFrame(), "done@1"},
             {Frames(3), "done@3"},
             {Seconds(0), "done@1"},
             {Seconds(-5), "done@1"},
             {Seconds(0.02), "done@1"},
             {Seconds(0.03), "done@2"},
             {Seconds(1), "done@45"},
             {RealSeconds(0.1), "done@5"},
             {Until([] { return true; }), "done@1"},
             {EndOfFrame(), "done@1"},
         }) {
        // The cases share one worker and a clock that runs on, so the count starts again for each.
        worker.begun = Clock::Frame();
        worker.StartRoutine(worker.Times(wait));
        // Nothing is noted inside StartRoutine, which shows that even a wait that is over at once
        // gives up control.
        EXPECT_EQ(TakeNotes(), "");
        Run(2);
        EXPECT_EQ(TakeNotes(), done);
    }
}

TEST_F(RoutineTest, WaitsOfThreeFramesNeverTakeFour)
{
    // 1/15 s is exactly three frames of 1/45 s. A rounding error in the summed time would push one
    // of the five waits to a fourth frame.
    worker.StartRoutine(worker.Times(Seconds(1.0 / 15), 5));
    Run(1);
    EXPECT_EQ(TakeNotes(), "done@3 done@6 done@9 done@12 done@15");
}

TEST_F(RoutineTest, AConditionIsTestedInTheSameFrameWhenAnUpdateBeganToWait)
{
    WatchFrames(worker.Owner()).on["Update"] =
        Bind(&worker, [this] { worker.StartRoutine(worker.Times(Until([this] { return worker.ready > 0; }))); });
    worker.ready = 1;
    // Drops whatever the preparation noted, so that the comparison below covers one frame only.
    TakeNotes();
    Step();
    // The routine begins in Update, and its condition is tested after that but before LateUpdate
    // of the same frame.
    EXPECT_EQ(TakeNotes(), "worker.Started worker.Update done@1 worker.LateUpdate");
}

TEST_F(RoutineTest, AFixedStepResumesOnceForEachThatPassed)
{
    worker.StartRoutine(worker.Times(FixedStep(), 5));
    Clock::SetFixedStep(0.03f);
    Run(0.1);
    // Steps of 0.03 s fall due at 0.03, 0.06 and 0.09 s. Frames 2, 3 and 5 are the first to reach
    // them, at 0.044, 0.067 and 0.111 s; frame 4 ends at 0.089 s and passes none.
    EXPECT_EQ(TakeNotes(), "done@2 done@3 done@5");
    Clock::SetFixedStep(0.01f);
    Step();
    // A frame of 0.022 s now holds at least two steps of 0.01 s, so the two turns left of the five
    // both come in it.
    EXPECT_EQ(TakeNotes(), "done@6 done@6");
}

TEST_F(RoutineTest, AnEndOfFrameBegunByOneComesAFrameLater)
{
    worker.StartRoutine(worker.Times(EndOfFrame(), 2));
    WatchFrames(worker.Owner());
    TakeNotes();
    Step(2);
    // The second wait begins at the end of frame 1. It must not be served by that same end, or a
    // loop over EndOfFrame would never leave the frame.
    EXPECT_EQ(TakeNotes(), "worker.Started worker.Update worker.LateUpdate done@1 "
                           "worker.Update worker.LateUpdate done@2");
}

TEST_F(RoutineTest, StoppingAllFromInsideRunsToTheNextWait)
{
    auto other = worker.StartRoutine(worker.Stay("other"));
    auto self = worker.StartRoutine(worker.StopAllAndGoOn());
    Step();
    EXPECT_EQ(TakeNotes(), "still");
    EXPECT_FALSE(other || self);
    Step(3);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(RoutineTest, ARoutineMayDestroyItsOwnObject)
{
    // A text this long is stored on the heap and not inside the string object, so a coroutine
    // frame freed too early is more likely to show.
    worker.StartRoutine(worker.DestroyOwnObject("a text that is too long for the small buffer: "));
    Step(3);
    EXPECT_EQ(TakeNotes(), "a text that is too long for the small buffer: gone");
}

TEST_F(RoutineTest, RoutinesStopWithTheirObjectsActivityButNotWithTheComponents)
{
    auto routine = worker.StartRoutine(worker.Forever());
    worker.SetEnabled(false);
    EXPECT_TRUE(routine);
    worker.Owner().SetActive(false);
    EXPECT_FALSE(routine);
    // An inactive object takes no new routine: the handle is empty and not even the first step
    // runs, so "turn@0" is noted once.
    EXPECT_FALSE(worker.StartRoutine(worker.Forever()));
    EXPECT_EQ(TakeNotes(), "turn@0");
}

TEST_F(RoutineTest, RoutinesStopByHandleAndByName)
{
    auto first = worker.StartRoutine(worker.Stay("1"), "show");
    auto second = worker.StartRoutine(worker.Stay("2"), "show");
    auto third = worker.StartRoutine(worker.Stay("3"));
    worker.StopRoutine(first);
    EXPECT_TRUE(!first && second && third);
    // `first` had the same name but was stopped by its handle alone; the name then reaches
    // `second` and leaves the unnamed `third`.
    worker.StopRoutine("show");
    EXPECT_TRUE(!second && third);
}

TEST_F(RoutineTest, WaitingForAnotherGoesOnInTheStepInWhichThatEnds)
{
    RoutineHandle inner = worker.StartRoutine(worker.Times(Frames(3)));
    worker.StartRoutine(worker.After(inner));
    Step(4);
    EXPECT_EQ(TakeNotes(), "done@3 after@3");

    // The wait is over before it begins, yet it takes a frame like the others: started in frame 4,
    // it goes on in frame 5.
    worker.StartRoutine(worker.After(inner)); // `inner` has ended long ago
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "after@5");

    inner = worker.StartRoutine(worker.Stay("never"));
    worker.StartRoutine(worker.After(inner));
    // A stopped routine counts as ended, so whoever waits for it is released and does not hang.
    worker.StopRoutine(inner);
    Step();
    EXPECT_EQ(TakeNotes(), "after@6");
}

TEST_F(RoutineTest, AnExceptionEndsOnlyItsOwnRoutine)
{
    ExpectError("Worker: no such piece");
    RoutineHandle failing = worker.StartRoutine(worker.Fail());
    // The failure is logged under the name of the component's type and goes no further; the
    // routine that waits for the failed one goes on.
    worker.StartRoutine(worker.After(failing));
    Step();
    EXPECT_EQ(TakeNotes(), "after@1");
}

TEST_F(RoutineTest, AConditionThatRaisesEndsItsRoutine)
{
    ExpectError("no such board");
    // The condition is called by whoever tests the wait and not by the routine's own body, so its
    // exception takes another way than the one in Fail.
    RoutineHandle waiting = worker.StartRoutine(worker.Times(Until([]() -> bool { throw Error("no such board"); })));
    Step(2);
    EXPECT_FALSE(waiting);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(RoutineTest, WaitsRefuseWhatIsNoTime)
{
    EXPECT_THROW(Seconds(std::numeric_limits<double>::quiet_NaN()), Error);
    EXPECT_THROW(Seconds(std::numeric_limits<double>::infinity()), Error);
}

TEST_F(RoutineTest, TimeStandsStillAtScaleZeroButFramesGoOn)
{
    Clock::SetScale(0);
    worker.StartRoutine(worker.Times(Seconds(0.1)));
    worker.StartRoutine(worker.Times(RealSeconds(0.1)));
    Run(1);
    // Of the two routines only the one that waits in real time gets on, after five frames as at
    // full speed.
    EXPECT_EQ(TakeNotes(), "done@5");
}

// Notes its own end, so that the tests can see how long a routine keeps it alive.
struct Combo : Record
{
    ~Combo() override { Note("freed"); }
    void Resolve() { StartRoutine(Steps()); }
    void ResolveOn(Component& board) { board.StartRoutine(Steps()); }
    Routine Steps()
    {
        co_await Seconds(0.1);
        Note("resolved");
    }
};

TEST_F(RoutineTest, ARecordLivesUntilItsRoutineEnds)
{
    // The only shared pointer is gone after this statement, so from here on the running routine
    // alone holds the record.
    std::make_shared<Combo>()->Resolve();
    Step();
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "resolved freed");
}

TEST_F(RoutineTest, ARecordsRoutineOnAComponentKeepsItAliveAndStopsWithTheOthersThere)
{
    std::make_shared<Combo>()->ResolveOn(worker);
    Step();
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "resolved freed");

    std::make_shared<Combo>()->ResolveOn(worker);
    Step();
    worker.StopRoutines();
    // Stopping drops the last hold on the record, so it is freed at once and without having been
    // resolved.
    EXPECT_EQ(TakeNotes(), "freed");
}

TEST_F(RoutineTest, ARoutineGoesNoFurtherThanTheComponentWhoseMethodItIs)
{
    Worker& guest = *Object::Create("guest").Add<Worker>();
    // These routines are started on `worker` but run methods of `guest`, whose end must stop them
    // whichever kind of wait they are in.
    for (Wait wait : {NextFrame(), EndOfFrame(), Until([] { return true; })}) worker.StartRoutine(guest.Times(wait));
    RoutineHandle last = worker.StartRoutine(guest.Stay("never"));
    worker.StartRoutine(worker.After(last));
    guest.Owner().Destroy();
    Step(2);
    EXPECT_FALSE(last);
    // No "done" appears although `worker` lives on, and the routine that waited for `last` is
    // released.
    EXPECT_EQ(TakeNotes(), "after@1");
}

// Routines belong to something whose end can be noticed; this type has nothing of the kind.
struct Loose
{
};
// A coroutine keeps its parameters across waits, and the object of a method counts as the first of
// them. A reference or raw pointer to Loose could outlive its target, so it is refused;
// components, records, Ref and plain values pass.
static_assert(!detail::ParametersLast<Loose&> && !detail::ParametersLast<Worker&, Loose*>);
static_assert(detail::ParametersLast<Worker&, Ref<Worker>> && detail::ParametersLast<Combo&, std::string>);

} // namespace
} // namespace engine
