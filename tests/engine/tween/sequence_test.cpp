/*
 * Steps sequences frame by frame and checks where objects stand and which callbacks ran in which
 * order. The moves have constant speed, so a position tells how far a sequence has come. Callbacks
 * leave notes, and TakeNotes hands over those gathered since its last call. Some frames end within
 * a step, others pass several steps at once.
 */
#include "engine/core/frame.h"
#include "engine/tween/tweens.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

class SequenceTest : public EngineTest
{
protected:
    static void Frame(double seconds) { engine::Frame::Step(seconds); }
    static float X(const Object& object) { return object.LocalPosition().x; }
    static Tween Right(Object& object, float x, float seconds = 0.1f)
    {
        return LocalMoveXTo(object, x, seconds).Ease(Ease::Linear);
    }
    Action<> Noting(const char* what)
    {
        // Bound to owner, so destroying card or other does not by itself silence a note.
        return Bind(&owner, [what] { Note(what); });
    }

    Object& owner = Object::Create("owner");
    Object& card = Object::Create("card");
    Object& other = Object::Create("other");
};

TEST_F(SequenceTest, StepsFollowEachOtherFromTheValuesTheyFind)
{
    Sequence(&owner).Append(Right(card, 10)).Wait(0.1f).Append(Right(card, 30)).Join(Right(other, 4));
    Frame(0.05);
    EXPECT_FLOAT_EQ(X(card), 5);
    Frame(0.1);
    EXPECT_FLOAT_EQ(X(card), 10);
    Frame(0.1);
    // The second move began at 0.2 s from the 10 it found, so at 0.25 s it is halfway to 30.
    EXPECT_FLOAT_EQ(X(card), 20);
    EXPECT_FLOAT_EQ(X(other), 2);
}

TEST_F(SequenceTest, ASlowFrameRunsEveryCallbackOnceInTheOrderOfTime)
{
    Sequence inner(&owner);
    inner.Wait(0.1f).Call(Noting("b")).Wait(0.1f).Call(Noting("d")).OnStart(Noting("inner")).OnComplete(Noting("end"));
    // A call with a time is placed there and does not lengthen the sequence, so the move still
    // starts at 0.2 s, where inner ends. Calls of inner and outer must mix by time although one
    // frame passes them all.
    Sequence(&owner)
        .Append(inner)
        .Call(0.05f, Noting("a"))
        .Call(0.15f, Noting("c"))
        .Append(Right(card, 10).OnComplete(Noting("e")))
        .OnComplete(Noting("done"));
    Frame(0.3);
    EXPECT_EQ(TakeNotes(), "inner a b c d end e done");
    EXPECT_EQ(X(card), 10);
}

TEST_F(SequenceTest, AnEaseBendsTheWholeTimeLineWithItsCalls)
{
    // In-quad: a quarter of the way after half the time.
    Sequence(&owner).Append(Right(card, 10, 0.2f)).Call(0.05f, Noting("a")).Call(0.06f, Noting("b")).Ease(Ease::InQuad);
    // Half the time eases to a quarter, which is 0.05 s on the sequence's time line. The call
    // exactly there is due, the one at 0.06 s is not.
    Frame(0.1);
    EXPECT_NEAR(X(card), 2.5f, 1e-3f);
    EXPECT_EQ(TakeNotes(), "a");
    Frame(0.1);
    EXPECT_EQ(X(card), 10);
    EXPECT_EQ(TakeNotes(), "b");
}

TEST_F(SequenceTest, AnEaseThatSwingsBackIsForcedToRise)
{
    Sequence(&owner)
        .Append(Right(card, 10, 0.2f))
        .Call(0.19f, Noting("late"))
        .OnComplete(Noting("done"))
        .Ease(Ease::OutBack);
    // Out-back passes the end and returns; if the sequence followed it back, card would move left
    // again.
    float last = 0;
    for (int i = 0; i < 20; ++i) {
        Frame(0.01);
        EXPECT_GE(X(card), last);
        last = X(card);
    }
    EXPECT_EQ(TakeNotes(), "late done");
}

TEST_F(SequenceTest, KillingByTargetTakesOneStepFromASequenceOfAnotherOwner)
{
    Sequence(&owner).Append(Right(card, 10)).Call(Noting("call")).Append(Right(other, 10)).OnComplete(Noting("done"));
    Sequence own(&card);
    own.Append(Right(other, 99, 0.3f)).Call(Noting("never")).OnKill(Noting("killed"));
    Frame(0.05);
    // Takes only card's move out of the first sequence, whose times stay as they were, so its call
    // still comes at 0.1 s. The second sequence has card as its own target and dies whole.
    KillTweens(card);
    EXPECT_EQ(TakeNotes(), "killed");
    Frame(0.05);
    EXPECT_EQ(TakeNotes(), "call");
    Frame(0.2);
    EXPECT_EQ(TakeNotes(), "done");
    EXPECT_EQ(X(card), 5);
    EXPECT_EQ(X(other), 10);
}

TEST_F(SequenceTest, ACallThatEndsTheSequenceStopsTheRestOfASlowFrame)
{
    struct Case
    {
        const char* name;
        void (*end)(Sequence& sequence, Object& owner);
        const char* notes;
    };
    for (Case c : {Case{"kill", [](Sequence&s, Object&) { s.Kill(); }, "first killed"},
                   Case{"pause", [](Sequence&s, Object&) { s.Pause(); }, "first"},
                   Case{"complete", [](Sequence&s, Object&) { s.Complete(); }, "first second done"},
                   Case{"destroy", [](Sequence&, Object&owner) { owner.Destroy(); }, "first"}}) {
        Object& host = Object::Create("host");
        Sequence sequence(&host);
        sequence.Wait(0.1f)
            .Call(Noting("first"))
            .Call(Bind(&owner, [&] { c.end(sequence, host); }))
            .Wait(0.1f)
            .Call(Noting("second"))
            .OnComplete(Noting("done"))
            .OnKill(Noting("killed"));
        // The frame reaches 0.3 s, so the call at 0.1 s ends the sequence with time left over.
        // Only Complete still lets the later callbacks run.
        Frame(0.3);
        EXPECT_EQ(TakeNotes(), c.notes) << c.name;
        // The paused one is still alive and its callback refers to locals of this round. The note
        // its kill leaves must not reach the next case.
        sequence.Kill();
        TakeNotes();
    }
}

TEST_F(SequenceTest, LoopsBeginAnewGoBackOrAddUp)
{
    struct Case
    {
        LoopKind kind;
        float second, end; // in the middle of the second run, and after it
        const char* notes;
    };
    // 0 to 10, then back to 5
    for (Case c : {Case{LoopKind::Restart, 10, 5, "turn turn"}, Case{LoopKind::Yoyo, 10, 0, "turn turn"},
                   Case{LoopKind::Incremental, 15, 10, "turn turn"}}) {
        card.SetLocalPosition({0, 0, 0});
        Sequence(&owner).Append(Right(card, 10)).Call(Noting("turn")).Append(Right(card, 5)).Loops(2, c.kind);
        // A run takes 0.2 s, so this is the middle of the second. Restart went from 0 to 10 again,
        // Yoyo back from 5 to 10, Incremental from 5 on to 15.
        Frame(0.3);
        EXPECT_NEAR(X(card), c.second, 1e-4f);
        Frame(0.1);
        EXPECT_NEAR(X(card), c.end, 1e-4f);
        EXPECT_EQ(TakeNotes(), c.notes);
    }
}

TEST_F(SequenceTest, ADelayComesOnceAWaitBeforeEveryRun)
{
    Sequence sequence(&owner);
    sequence.Wait(0.1f).Call(Noting("call")).Loops(-1).Delay(0.1f);
    std::string notes;
    for (int i = 0; i < 5; ++i) {
        // The delay uses up the first frame; after it each run of 0.1 s ends in one call.
        Frame(0.1);
        notes += TakeNotes() + ";";
    }
    EXPECT_EQ(notes, ";call;call;call;call;");
}

TEST_F(SequenceTest, APausedOneIsLengthenedAndPlayedLater)
{
    Sequence fall(&card);
    fall.Append(Right(card, 1)).Pause();
    Frame(0.3);
    fall.Append(Right(card, 2)).OnComplete(Noting("landed"));
    fall.Play();
    Frame(0.15);
    // The paused 0.3 s do not count: 0.15 s of play make one whole move and half of the next.
    EXPECT_FLOAT_EQ(X(card), 1.5f);
    fall.Append(Right(card, 3));
    Frame(0.1);
    EXPECT_FLOAT_EQ(X(card), 2.5f);
    Frame(0.05);
    EXPECT_EQ(TakeNotes(), "landed");
}

TEST_F(SequenceTest, ADelayedCallDiesWithItsTarget)
{
    DelayedCall(&card, 0.1f, Noting("card"));
    DelayedCall(&other, 0.1f, Noting("other"));
    other.SetActive(false);
    card.Destroy();
    // Both notes are bound to owner, so the target of the delayed call decides. Being destroyed
    // stops it, being inactive does not.
    Frame(0.1);
    EXPECT_EQ(TakeNotes(), "other");
}

} // namespace
} // namespace engine
