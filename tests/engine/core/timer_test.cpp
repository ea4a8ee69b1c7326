/*
 * Checks timers and delayed calls, which ring for the component they were started with. The notes
 * carry the frame number, and frames last 1/45 s unless a test gives Frame::Step a length of its
 * own. A timer ends in the first frame that reaches its duration.
 */
#include "engine/core/timer.h"

#include "engine/core/frame.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

struct TimerTest : EngineTest
{
    struct Ringer : Component
    {
        void Ring() { Note("ring@" + std::to_string(Clock::Frame())); }
        void Knock() { Note("knock@" + std::to_string(Clock::Frame())); }
    };
    Ringer& ringer = *Object::Create("ringer").Add<Ringer>();
    Action<> ring = Bind(&ringer, &Ringer::Ring), knock = Bind(&ringer, &Ringer::Knock);
};

TEST_F(TimerTest, ATimerGoesOnWhileItsOwnerIsInactiveAndDiesWithIt)
{
    StartTimer(&ringer, 0.1f, ring);
    auto second = StartTimer(&ringer, 0.2f, ring);
    ringer.Owner().SetActive(false);
    Run(0.1);
    // Four frames make 0.089 s and five 0.111 s, so 0.1 s is reached in the fifth.
    EXPECT_EQ(TakeNotes(), "ring@5");
    EXPECT_NEAR(second.Left(), 0.2 - 5 / 45.0, 1e-6);
    ringer.Owner().Destroy();
    EXPECT_FALSE(second.IsRunning());
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(TimerTest, ALoopReportsTheWholeDurationInTheFrameThatCompletesIt)
{
    auto tick = Bind(&ringer, [](float elapsed) { Note(elapsed >= 0.0666f ? "full" : "-"); });
    StartTimer(&ringer, 3 / 45.0f, ring, {.onTick = tick, .loops = true});
    Step(7);
    // Three frames fill the loop. The tick comes before the ring and reports the full 0.0667 s in
    // that frame, not what is left over for the next turn.
    EXPECT_EQ(TakeNotes(), "- - full ring@3 - - full ring@6 -");
}

TEST_F(TimerTest, ALongFrameEndsALoopOnceAndKeepsTheRest)
{
    StartTimer(&ringer, 0.1f, ring, {.loops = true, .realTime = true});
    Frame::Step(0.35);
    // 0.35 s holds three turns of 0.1 s but rings once and leaves 0.05 s. With 0.04 s more that is
    // 0.09 s, still silent; 0.02 s later it is 0.11 s and rings.
    EXPECT_EQ(TakeNotes(), "ring@1");
    Frame::Step(0.04);
    EXPECT_EQ(TakeNotes(), "");
    Frame::Step(0.02);
    EXPECT_EQ(TakeNotes(), "ring@3");
}

TEST_F(TimerTest, ATickMayCancelItsOwnTimer)
{
    TimerHandle timer;
    // The tick reads `timer` by reference, so the handle must be assigned before the first tick
    // comes. Cancelled there, the timer does not ring, although its time of 0 is up.
    timer = StartTimer(&ringer, 0, ring, {.onTick = Bind(&ringer, [&timer] { timer.Cancel(); })});
    Step(2);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(TimerTest, NeverStaysNever)
{
    auto timer = StartTimer(&ringer, never, ring);
    Run(10);
    EXPECT_TRUE(timer.IsRunning());
}

TEST_F(TimerTest, DelayedCallsRepeatAndAreCancelledByTheSameAction)
{
    ringer.CallRepeatedly(2 / 45.0f, 1 / 45.0f, ring);
    ringer.CallLater(4 / 45.0f, knock);
    ringer.CallLater(4 / 45.0f, ring);
    Step(3);
    EXPECT_EQ(TakeNotes(), "ring@2 ring@3");
    // A newly bound action equals the stored one if object and method are the same. It cancels
    // both the repeated call and the single one due in frame 4, where only the knock is left.
    ringer.CancelCalls(Bind(&ringer, &Ringer::Ring));
    EXPECT_TRUE(!ringer.HasCalls(ring) && ringer.HasCalls(knock));
    Step(3);
    EXPECT_EQ(TakeNotes(), "knock@4");
}

} // namespace
} // namespace engine
