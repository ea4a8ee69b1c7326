/*
 * Steps single tweens and small sequences through frames and reads the tweened values back. The
 * fixture's move takes card to 10 in 0.2 s at constant speed, so a position shows how much time
 * the tween has had. Noted attaches callbacks that leave notes, which show both the order of
 * events and which of them stayed away. Tweens are killed or completed by handle, by target or by
 * id, at times from within their own callbacks.
 */
#include "engine/tween/tweens.h"

#include "engine/core/frame.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "tests/harness/allocations.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

class TweenTest : public EngineTest
{
protected:
    // One frame of this length. More than a third of a second counts as a third.
    static void Frame(double seconds) { engine::Frame::Step(seconds); }
    static float X(const Object& object) { return object.LocalPosition().x; }
    Tween MoveRight(float seconds = 0.2f) { return LocalMoveXTo(card, 10, seconds).Ease(Ease::Linear); }

    // Notes "name.Start" and so on
    Tween Noted(Tween tween, const char* name)
    {
        // The name is kept as a pointer and must outlive the tween, as a literal does. The
        // callbacks are bound to card and fall silent with it.
        auto note = [this, name](const char* what) {
            return Bind(&card, [=] { Note(std::string(name) + "." + what); });
        };
        return tween.OnStart(note("Start")).OnStep(note("Step")).OnComplete(note("Complete")).OnKill(note("Kill"));
    }

    Object& card = Object::Create("card");
    Object& other = Object::Create("other");
};

TEST_F(TweenTest, AMoveRunsFromTheNextFrameOnAndEndsExactly)
{
    Tween move = Noted(MoveRight(), "move");
    EXPECT_FLOAT_EQ(X(card), 0);
    Frame(0.05);
    EXPECT_FLOAT_EQ(X(card), 2.5f);
    Frame(0.15);
    EXPECT_EQ(X(card), 10);
    EXPECT_FALSE(move.IsRunning());
    // Two frames but one Step, since it marks the end of a run and not a frame.
    EXPECT_EQ(TakeNotes(), "move.Start move.Step move.Complete");
}

TEST_F(TweenTest, TheDefaultEaseIsOutQuad)
{
    LocalMoveXTo(card, 10, 0.2f);
    Frame(0.1);
    // Out-quad at half the time: 1 - 0.5 * 0.5 = 0.75 of the way.
    EXPECT_FLOAT_EQ(X(card), 7.5f);
}

TEST_F(TweenTest, TheStartValueIsReadAfterDelayAndStartCallback)
{
    MoveRight().Delay(0.1f).OnStart(Bind(&card, [this] { card.SetLocalPosition({6, 0, 0}); }));
    Frame(0.05);
    card.SetLocalPosition({-5, 0, 0});
    Frame(0.15);
    // The run is half done and began at the 6 set by the start callback: 6 + 4 / 2. A start read
    // at creation would give 5.
    EXPECT_FLOAT_EQ(X(card), 8);
}

TEST_F(TweenTest, AFromTweenShowsItsStartAtOnceAndEndsAtTheValueItFound)
{
    card.SetLocalPosition({4, 0, 0});
    MoveRight().From();
    EXPECT_FLOAT_EQ(X(card), 10);
    // From has already taken 4 as the end and 10 as the start, so this value is simply
    // overwritten. Halfway between the two is 7.
    card.SetLocalPosition({99, 0, 0});
    Frame(0.1);
    EXPECT_FLOAT_EQ(X(card), 7);
    Frame(0.1);
    EXPECT_EQ(X(card), 4);
}

TEST_F(TweenTest, LoopsCountSingleRuns)
{
    struct Case
    {
        LoopKind kind;
        int runs;
        float quarter, threeQuarters, end; // where it is after so much of two runs, 0.2 s each
    };
    for (Case c : {Case{LoopKind::Yoyo, 2, 5, 5, 0}, Case{LoopKind::Restart, 2, 5, 5, 10},
                   Case{LoopKind::Incremental, 2, 5, 15, 20}, Case{LoopKind::Yoyo, 1, 5, 10, 10}}) {
        card.SetLocalPosition({0, 0, 0});
        // The first run counts too, so 1 means no repeat. At 0.3 s Yoyo is on its way back at 5,
        // while Incremental went on from 10 and is at 15.
        MoveRight().Loops(c.runs, c.kind);
        Frame(0.1);
        EXPECT_FLOAT_EQ(X(card), c.quarter);
        Frame(0.2);
        EXPECT_FLOAT_EQ(X(card), c.threeQuarters);
        Frame(0.1);
        EXPECT_FLOAT_EQ(X(card), c.end);
    }
}

TEST_F(TweenTest, WithoutDurationItSetsTheEndAndRunsTheCallbacks)
{
    for (float seconds : {0.0f, -1.0f}) {
        card.SetLocalPosition({0, 0, 0});
        Noted(MoveRight(seconds), "move");
        Frame(0.01);
        EXPECT_EQ(X(card), 10);
        EXPECT_EQ(TakeNotes(), "move.Start move.Step move.Complete");
    }
    // Endless runs without length would never use up a frame's time, so the tween ends instead.
    Tween forever = MoveRight(0).Loops(-1);
    Frame(0.01);
    EXPECT_FALSE(forever.IsRunning());
}

TEST_F(TweenTest, KillingLeavesTheValueAndCallsOnlyTheKillCallback)
{
    Tween move = Noted(MoveRight(), "move");
    Frame(0.1);
    TakeNotes();
    move.Kill();
    EXPECT_EQ(TakeNotes(), "move.Kill");
    move.Kill();
    Frame(0.3);
    EXPECT_FLOAT_EQ(X(card), 5);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(TweenTest, KillingItInItsCompletionCallsNothing)
{
    Tween move = Noted(MoveRight(), "move");
    // This replaces the Complete note set by Noted. The tween already counts as finished when it
    // runs, so neither kill brings a Kill note.
    move.OnComplete(Bind(&card, [&] {
        KillTweens(card);
        move.Kill();
    }));
    Frame(0.3);
    EXPECT_EQ(TakeNotes(), "move.Start move.Step");
}

TEST_F(TweenTest, CompletingJumpsToTheEndAndRunsAllCompletions)
{
    Sequence sequence(&card);
    sequence.Append(Noted(MoveRight(), "move")).Call(Bind(&card, [] { Note("call"); }));
    Noted(sequence, "sequence");
    // Nothing has run yet, so completing also starts each part. The sequence's Start comes before
    // its steps, its Step and Complete after them.
    sequence.Complete();
    EXPECT_EQ(X(card), 10);
    EXPECT_EQ(TakeNotes(), "sequence.Start move.Start move.Step move.Complete call sequence.Step sequence.Complete");

    Tween pulse = ScaleTo(card, 2, 0.2f).Loops(-1, LoopKind::Yoyo).Id("pulse");
    Frame(0.1);
    // An endless tween has no last run; it stops at its target of 2 and not back where it began.
    CompleteTweens("pulse");
    EXPECT_EQ(card.LocalScale().x, 2);
    EXPECT_FALSE(pulse.IsRunning());
}

TEST_F(TweenTest, ATargetsTweensAreCompletedTogetherAlsoWithinOtherSequences)
{
    Noted(MoveRight(), "move");
    ScaleTo(card, 2, 0.2f).Delay(1);
    Sequence fall(&other);
    fall.Append(LocalMoveYTo(card, 5, 0.2f)).Append(LocalMoveYTo(card, 9, 0.2f)).Call(Bind(&other, [] {
        Note("call");
    }));
    Frame(0.1);
    TakeNotes();
    // This reaches even the scaling still in its delay. In fall only the running step jumps to its
    // end, 5; the sequence belongs to other, so its next step and its call come in their own time.
    CompleteTweens(card);
    EXPECT_EQ(card.LocalPosition(), Vec3(10, 5, 0));
    EXPECT_EQ(card.LocalScale().x, 2);
    EXPECT_EQ(TakeNotes(), "move.Step move.Complete");
    for (int i = 0; i < 3; ++i) Frame(0.1);
    EXPECT_EQ(card.LocalPosition().y, 9);
    EXPECT_EQ(TakeNotes(), "call");
}

TEST_F(TweenTest, ATweenWhoseTargetIsGoneIsDroppedWithoutACall)
{
    Sequence(&other).Append(Noted(MoveRight(), "move")).Call(Bind(&other, [] { Note("call"); }));
    Frame(0.1);
    TakeNotes();
    // The move goes without even a Kill note. The sequence, whose target is other, keeps its time
    // and reaches its call at 0.2 s.
    card.Destroy();
    Frame(0.2);
    EXPECT_EQ(TakeNotes(), "call");
}

TEST_F(TweenTest, APausedOneLetsGoOfItsCallbacksWithItsTarget)
{
    auto held = std::make_shared<int>();
    // The callback is bound to other, which lives on, so only the loss of card can free it. That
    // must happen even though a paused tween does not advance.
    MoveRight().OnComplete(Bind(&other, [held] {})).Pause();
    card.Destroy();
    Frame(0.1);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(TweenTest, ACallbackMayDoAnythingToItsTween)
{
    Tween move = Noted(MoveRight(), "move");
    // This replaces the Start note, so the first part leaves only move.Kill. The move dies before
    // it sets a value, and card stays at 0.
    move.OnStart(Bind(&card, [&] { move.Kill(); }));
    Frame(0.1);
    EXPECT_EQ(X(card), 0);

    move = MoveRight();
    int turns = 0;
    move.OnComplete(Bind(&card, [&] {
        if (++turns < 3) move.Restart();
    }));
    for (int i = 0; i < 10; ++i) Frame(0.2);
    EXPECT_EQ(turns, 3);

    move = Noted(MoveRight(), "move");
    move.OnUpdate(Bind(&card, [&] { card.Destroy(); }));
    Frame(0.2);
    EXPECT_FALSE(move.IsRunning());
    // With card gone the callbacks bound to it are dead, so no Step, Complete or Kill follows the
    // last Start.
    EXPECT_EQ(TakeNotes(), "move.Kill move.Start");
}

TEST_F(TweenTest, NothingKilledInAFrameCallsBackLaterInIt)
{
    // Made first, this tween is updated first. The move of other is due in the same frame, yet
    // must neither set a value nor call back.
    MoveRight().OnUpdate(Bind(&card, [&] { KillTweens(other); }));
    LocalMoveXTo(other, 10, 0.2f).OnUpdate(Bind(&other, [] { Note("update"); }));
    Frame(0.1);
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(X(other), 0);
}

TEST_F(TweenTest, EveryTargetIsKilledApart)
{
    Recorder& part = Watch(card);
    float value = 0;
    TweenFloat(&part, Bind(&part, [&] { return value; }), Bind(&part, [&](float v) { value = v; }), 1, 0.2f);
    MoveRight();
    EXPECT_TRUE(IsTweening(card) && IsTweening(part));
    // Kills by exact target: the tween on part goes on, although part was made for card.
    KillTweens(card);
    EXPECT_TRUE(!IsTweening(card) && IsTweening(part));
    Frame(0.3);
    EXPECT_EQ(value, 1);
    EXPECT_EQ(X(card), 0);
    TakeNotes();
}

TEST_F(TweenTest, PausedOnesWaitAndRealTimeOnesIgnoreTheTimeScale)
{
    Tween move = MoveRight();
    move.Pause();
    Frame(0.1);
    EXPECT_EQ(X(card), 0);
    move.Play();
    Clock::SetScale(0);
    LocalMoveXTo(other, 10, 0.2f).RealTime();
    Frame(0.2);
    EXPECT_EQ(X(card), 0);
    EXPECT_EQ(X(other), 10);
    Clock::SetScale(2);
    // At scale 2 these 0.05 s count as 0.1 s, half the move. At scale 0 only the real-time tween
    // had moved.
    Frame(0.05);
    EXPECT_FLOAT_EQ(X(card), 5);
}

TEST_F(TweenTest, AFrameInWhichNoneBeginsOrEndsAllocatesNothing)
{
    MoveRight(10);
    Sequence(&other).Append(LocalMoveXTo(other, 5, 10)).Join(ScaleTo(other, 2, 10)).Ease(Ease::InSine);
    // Tweens may allocate when they begin, so this frame comes before the counting. Each lasts 10
    // s, so none ends in the frames after it.
    Frame(0.1);
    int64_t before = Allocations();
    for (int i = 0; i < 10; ++i) Frame(0.1);
    EXPECT_EQ(Allocations(), before);
}

TEST_F(TweenTest, TurnsTakeTheWayTheyAreTold)
{
    struct Case
    {
        RotateMode mode;
        float to, half;
    };
    for (Case c : {Case{RotateMode::Shortest, 350, 5}, Case{RotateMode::Beyond360, 370, 190},
                   Case{RotateMode::OwnAxes, 90, 55}, Case{RotateMode::WorldAxes, -90, 325}}) {
        card.SetLocalAngles({0, 0, 10});
        Tween turn = LocalRotateTo(card, {0, 0, c.to}, 0.2f, c.mode).Ease(Ease::Linear);
        // Half of each turn from 10 degrees: Shortest goes back 10 of its 20 to 0, Beyond360 goes
        // on by 180 to 190. The axis modes add the angle: 10 + 45 = 55, and 10 - 45 = -35, read as
        // 325.
        Frame(0.1);
        float angle = card.LocalAngles().z;
        EXPECT_NEAR(angle < 0 ? angle + 360 : angle, c.half == 5 ? 0 : c.half, 0.01f) << c.to;
        turn.Kill();
    }
}

TEST_F(TweenTest, AJumpLandsWhereItShould)
{
    LocalJumpTo(card, {4, 2, 0}, 3, 1, 0.2f);
    Frame(0.1);
    EXPECT_FLOAT_EQ(X(card), 2);
    // Half of the rise of 2 plus the full jump height of 3.
    EXPECT_FLOAT_EQ(card.LocalPosition().y, 4);
    Frame(0.1);
    EXPECT_EQ(card.LocalPosition(), Vec3(4, 2, 0));
}

TEST_F(TweenTest, APathIsWalkedAtAnEvenSpeedLookingAhead)
{
    LocalMoveAlong(card, {{3, 0, 0}, {3, 1, 0}}, 0.2f, PathKind::Straight, 0.1f);
    Frame(0.1);
    // The way is 3 + 1 long, and without an ease set it is walked evenly, so half the time gives
    // 2. At 0.16 s it is 3.2, which is 0.2 up the second leg.
    EXPECT_FLOAT_EQ(X(card), 2);
    EXPECT_FLOAT_EQ(card.LocalAngles().z, 0);
    Frame(0.06);
    EXPECT_NEAR(card.LocalPosition().y, 0.2f, 1e-5f);
    EXPECT_FLOAT_EQ(card.LocalAngles().z, 90);

    // The first path is not yet done and would go on setting the position.
    KillTweens(card);
    card.SetLocalPosition({0, 0, 0});
    // The waypoint, then the handles that bend the way: that of the start, that of the waypoint
    LocalMoveAlong(card, {{4, 0, 0}, {0, 4, 0}, {4, 4, 0}}, 0.2f, PathKind::CubicBezier);
    Frame(0.1);
    // Halfway, a cubic weighs its four points 1, 3, 3, 1 over 8: x = (3 * 4 + 4) / 8 = 2 and y =
    // (3 * 4 + 3 * 4) / 8 = 3.
    EXPECT_NEAR(X(card), 2, 1e-4f);
    EXPECT_NEAR(card.LocalPosition().y, 3, 1e-4f);
}

TEST_F(TweenTest, AShakeEndsWhereItBegan)
{
    card.SetLocalPosition({1, 1, 0});
    ShakePosition(card, 0.3f, {.strength = {2, 0, 0}, .vibrato = 20});
    Frame(0.05);
    EXPECT_NE(X(card), 1);
    EXPECT_EQ(card.LocalPosition().y, 1);
    Frame(0.25);
    EXPECT_EQ(card.LocalPosition(), Vec3(1, 1, 0));
}

TEST_F(TweenTest, ATextIsRevealedOnceItsTurnHasCome)
{
    auto text = card.Add<Text>();
    text->SetText("old");
    Sequence(&card).Wait(0.1f).Append(RevealText(*text, "new", 0.2f));
    Frame(0.05);
    EXPECT_EQ(text->GetText(), "old");
    Frame(0.15);
    // The reveal is only half done here, yet GetText already gives the whole new text.
    EXPECT_EQ(text->GetText(), "new");
}

TEST_F(TweenTest, LooksOfAllKindsAreTweened)
{
    auto image = card.Add<Image>();
    auto group = card.Add<CanvasGroup>();
    FadeTo(*image, 0, 0.2f).Ease(Ease::Linear);
    FillTo(*image, 0.5f, 0.2f).Ease(Ease::Linear);
    FadeTo(*group, 0, 0.2f).Ease(Ease::Linear);
    Frame(0.1);
    EXPECT_FLOAT_EQ(image->Tint().a, 0.5f);
    EXPECT_FLOAT_EQ(image->FillAmount(), 0.75f);
    EXPECT_FLOAT_EQ(group->Alpha(), 0.5f);
    // Ends both tweens of the image but not that of the group on the same object.
    KillTweens(*image);
    Frame(0.1);
    EXPECT_FLOAT_EQ(image->Tint().a, 0.5f);
    EXPECT_EQ(group->Alpha(), 0);
}

TEST_F(TweenTest, EasesKeepTheirCodes)
{
    struct Case
    {
        int code;
        float quarter;
    };
    // The first entry names its type so that the bare pairs after it are taken as Case too. Code 0
    // gives 1 - 0.75 * 0.75 = 0.4375, as out-quad does.
    for (Case c : {Case{0, 0.4375f},
                   {1, 0.25f},
                   {2, 0.07612f},
                   {4, 0.14645f},
                   {9, 0.57813f},
                   {10, 0.0625f},
                   {12, 0.68359f},
                   {24, 0.91161f},
                   {26, -0.06414f},
                   {27, 0.81741f},
                   {30, 0.47266f},
                   {32, 0.75f}}) {
        EXPECT_NEAR(Evaluate(static_cast<Ease>(c.code), 0.25f), c.quarter, 1e-4f) << c.code;
    }
    // Both ends must be exact, or a finished tween would miss its end value.
    for (int code = 0; code <= 35; ++code) {
        EXPECT_EQ(Evaluate(static_cast<Ease>(code), 0), 0);
        EXPECT_EQ(Evaluate(static_cast<Ease>(code), 1), 1);
    }
}

TEST_F(TweenTest, ACurveDrawnByHandServesAsEase)
{
    EaseCurve curve;
    ASSERT_TRUE(ReadLiteral("0 0 0 0, 0.5 1.2 0 0, 1 1 0 0", curve));
    MoveRight().Ease(curve);
    Frame(0.1);
    // A curve may pass 1: its 1.2 at half the time puts card at 12, beyond the target.
    EXPECT_FLOAT_EQ(X(card), 12);
    Frame(0.1);
    EXPECT_FLOAT_EQ(X(card), 10);
    // Two keys at the same time are refused.
    EXPECT_FALSE(ReadLiteral("0 0, 0 1", curve));
}

} // namespace
} // namespace engine
