/*
 * Checks how an animator leads an object through the states of a JSON text: which marks it calls,
 * what it moves and when it changes its state. The fixture builds a cupboard with a door, gives it
 * the states below and steps one frame, so the tests begin in "Idle". They then start a state by
 * Play or through parameters, step frames of known length and compare the moved values or the
 * operations that were called.
 */
#include "engine/animation/animator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/animator_content.h"
#include "engine/core/frame.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// Gives the states something to reach by name: FIELDS lists what they can move, ACTIONS what their
// marks can call. EndShake switches off the animator that is just calling it.
class Cupboard : public Component
{
    FIELDS(Cupboard, Component, glow, size, label)
    ACTIONS(Opened, Creaks, EndShake)
public:
    void Opened() { told.push_back("opened"); }
    void Creaks() { told.push_back("creaks"); }
    void EndShake()
    {
        told.push_back("end");
        Get<Animator>()->SetEnabled(false);
    }

    float glow = 1;
    Vec2 size{1, 2};
    std::string label = "shut";
    std::vector<std::string> told;
};
REGISTER_TYPE(Cupboard);

// A key is a time, a value and sometimes a curve: "0 0, 1 90 Linear" turns by 90 in one second.
// Moves go by the name of the object below, with "" for the animator's own. The object that
// doesn't exist must be passed over without an error, and "Idle" moves nothing, so it shows the
// values from the beginning.
constexpr std::string_view states = R"({
    "states": {
        "Idle": {},
        "Open": {"length": 1, "then": "Stands open", "calls": {"Creaks": [0, 0.4, 0.8], "Opened": [1]},
                 "moves": {"door": {"angle": "0 0, 1 90 Linear", "active": "0 true, 0.5 false"},
                           "": {"Cupboard.glow": "0 1, 1 3 Linear", "Cupboard.size": "0 0 0, 1 10 20 Linear",
                                "Cupboard.label": "0 opening"},
                           "no such object": {"x": "0 1"}}},
        "Stands open": {"moves": {"door": {"angle": "90"}}, "leave": {"Idle": "shut and key > 2"}},
        "Shake": {"length": 0.2, "loops": true, "calls": {"EndShake": [0.2]}, "moves": {"door": {"x": "0 0, 0.2 5"}}}
    },
    "enter": {"Open": "state = 2", "Shake": "Shake"}
})";

class AnimatorTest : public EngineTest
{
protected:
    AnimatorTest()
    {
        data = ReadAnimator(states);
        Object& object = Object::Create("cupboard");
        door = object.AddChild("door");
        cupboard = object.Add<Cupboard>();
        animator = object.Add<Animator>();
        animator->SetData(data.get());
        Frame::Step(0.1);
    }

    // Hands out the list and leaves it empty, so a call is counted in one check.
    std::vector<std::string> Told() { return std::exchange(cupboard->told, {}); }

    // The animator is given a plain pointer to this, so the fixture keeps it.
    std::unique_ptr<AnimatorData> data;
    Ref<Object> door;
    Ref<Cupboard> cupboard;
    Ref<Animator> animator;
};

TEST_F(AnimatorTest, CallsEachMarkOnceHoweverLongTheFrame)
{
    animator->Play("Open");
    // Nine frames reach 0.9 and pass the marks at 0, 0.4 and 0.8. The tenth reaches the end, which
    // calls its mark and leads on to the next state.
    for (int i = 0; i < 9; ++i) Frame::Step(0.1);
    EXPECT_THAT(Told(), ElementsAre("creaks", "creaks", "creaks"));
    Frame::Step(0.1);
    EXPECT_THAT(Told(), ElementsAre("opened"));
    EXPECT_EQ(animator->State(), "Stands open");

    animator->speed = 20;
    animator->Play("Open");
    // 0.3 seconds at speed 20 make 6, far past the length of 1. The state doesn't loop, so its
    // marks are still called once.
    Frame::Step(0.3);
    EXPECT_THAT(Told(), ElementsAre("creaks", "creaks", "creaks", "opened"));
}

TEST_F(AnimatorTest, MovesPlacesAndFieldsOfWhatLiesBelow)
{
    animator->Play("Open");
    Frame::Step(0.25);
    // A quarter of the way: 90 * 0.25 = 22.5, and the glow is 1 + 2 * 0.25 = 1.5.
    EXPECT_FLOAT_EQ(door->LocalAngles().z, 22.5f);
    EXPECT_FLOAT_EQ(cupboard->glow, 1.5f);
    EXPECT_EQ(cupboard->size, Vec2(2.5f, 5));
    EXPECT_EQ(cupboard->label, "opening");
    EXPECT_TRUE(door->IsActive());
    Frame::Step(0.25);
    EXPECT_FALSE(door->IsActive());
    // Three more frames reach 1.25, so "Stands open" is on. It sets the angle alone; the label and
    // the door's activity go back.
    Frame::Step(0.25);
    Frame::Step(0.25);
    Frame::Step(0.25);
    EXPECT_FLOAT_EQ(door->LocalAngles().z, 90);
    EXPECT_EQ(cupboard->label, "shut") << "what a state doesn't move stands as at first";
    EXPECT_TRUE(door->IsActive());
}

TEST_F(AnimatorTest, ParametersLeadFromStateToState)
{
    animator->SetInteger("state", 1);
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Idle");
    animator->SetInteger("state", 2);
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Open");
    Frame::Step(0.3);
    // The frame that entered the state left it at 0, so 0.3 seconds later the angle is 90 * 0.3 =
    // 27. Had "state = 2" started it again, it would be smaller.
    EXPECT_FLOAT_EQ(door->LocalAngles().z, 27) << "a value that still holds doesn't start it anew";
    for (int i = 0; i < 4; ++i) Frame::Step(0.3);
    EXPECT_EQ(animator->State(), "Stands open");

    // The trigger is one half of the condition and waits for the other, a key above 2.
    animator->SetTrigger("shut");
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Stands open") << "the key is missing";
    animator->SetFloat("key", 2.5f);
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Idle");
    // The key is still 2.5, so a trigger that was left over would lead back to "Idle" at once.
    animator->Play("Stands open");
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Stands open") << "the trigger was used up";
    animator->SetTrigger("nobody asks for this");
    animator->Play("no such state");
    EXPECT_EQ(animator->State(), "Stands open");
}

TEST_F(AnimatorTest, MovesInterfaceElements)
{
    auto badge = ReadAnimator(R"({"states": {"Show": {"length": 1, "moves": {"": {
        "x": "0 0, 1 10 Linear", "width": "0 50, 1 100 Linear", "alpha": "0 0, 1 1 Linear", "scale": "2"},
        "bar": {"color": "0 #FF0000, 1 #0000FF Linear", "Image.fillAmount": "0 0, 1 1 Linear"}}}}})");
    Object& object = Object::Create("badge");
    Ref<Rectangle> rect = object.Add<Rectangle>();
    rect->SetPosition({3, 4});
    auto group = object.Add<CanvasGroup>();
    auto bar = object.AddChild("bar").Add<Image>();
    object.Add<Animator>()->SetData(badge.get());
    Frame::Step(0.25);
    Frame::Step(0.25);
    // After half a second, x is halfway to 10, while y keeps its 4 because no move names it.
    EXPECT_EQ(rect->Position(), Vec2(5, 4));
    EXPECT_EQ(rect->Width(), 75);
    EXPECT_EQ(group->Alpha(), 0.5f);
    EXPECT_EQ(object.LocalScale(), Vec3(2, 2, 1));
    EXPECT_EQ(bar->Tint(), (Color{0.5f, 0, 0.5f, 1}));
    EXPECT_EQ(bar->FillAmount(), 0.5f);
}

TEST_F(AnimatorTest, ACalledOperationMaySwitchItOff)
{
    animator->SetTrigger("Shake");
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Shake");
    animator->speed = 3;
    // 0.3 seconds at speed 3 make 0.9, which is more than four rounds of 0.2. The first call
    // switches the animator off, and the other ends must not be told.
    Frame::Step(0.3); // passes the end four times
    EXPECT_THAT(Told(), ElementsAre("end"));
    Frame::Step(0.3);
    EXPECT_THAT(Told(), IsEmpty());
}

TEST_F(AnimatorTest, SwitchedOffItStandsStillButAnInactiveObjectStartsAnew)
{
    animator->Play("Open");
    Frame::Step(0.25);
    Frame::Step(0.25);
    animator->SetEnabled(false);
    Frame::Step(0.25);
    animator->SetInteger("key", 3);
    animator->SetEnabled(true);
    EXPECT_FLOAT_EQ(cupboard->glow, 2);
    // Just this frame counts, not the one while it was off: from 0.5 to 0.75, so the glow goes
    // from 2 to 2.5.
    Frame::Step(0.25);
    EXPECT_FLOAT_EQ(cupboard->glow, 2.5f);

    animator->SetEnabled(false);
    animator->Owner().SetActive(false);
    // Set while the object is inactive, the trigger is lost: the animator begins in "Idle" and not
    // in "Shake".
    animator->SetTrigger("Shake");
    animator->Owner().SetActive(true);
    animator->SetEnabled(true);
    Frame::Step(0.1);
    EXPECT_EQ(animator->State(), "Idle");
    EXPECT_FLOAT_EQ(cupboard->glow, 1);
}

TEST(AnimatorData, RefusesStatesThatAreNotThere)
{
    // A state that leads to a missing one, a way into a missing one, and a condition that compares
    // with something other than a number.
    for (std::string_view json : {R"({"states": {"A": {"then": "B"}}})", R"({"enter": {"A": "go"}})",
                                  R"({"states": {"A": {"leave": {"A": "x = y"}}}})"}) {
        EXPECT_ANY_THROW(ReadAnimator(json)) << json;
    }
}

} // namespace
} // namespace engine
