/*
 * Covers the life of an Object: built, woken, switched on and off, updated, destroyed and freed.
 * Recorders note each hook they receive, and the tests compare those notes with the expected
 * order. Build makes a tree without running hooks and Wake then runs them, so a tree can be
 * completed or changed in between. Several tests let a hook change the very tree whose hooks are
 * being run.
 */
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/scene.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using ObjectTest = EngineTest;

// A parent with one child, both watched. They are built, but not awake yet.
std::unique_ptr<Object> BuildFamily()
{
    auto parent = Object::Build("parent");
    parent->Add<Recorder>();
    parent->AddChild("child").Add<Recorder>();
    return parent;
}

TEST_F(ObjectTest, ATreeIsBuiltWholeBeforeItsHooksRunParentsFirst)
{
    auto tree = BuildFamily();
    EXPECT_EQ(TakeNotes(), "");
    Object::Wake(std::move(tree));
    // Every Created comes before the first Activated, so a hook that runs on activation can count
    // on the whole tree being set up.
    EXPECT_EQ(TakeNotes(), "parent.Created child.Created parent.Activated child.Activated");
}

TEST_F(ObjectTest, CreatedHooksRunOnInactiveObjectsToo)
{
    auto tree = BuildFamily();
    tree->SetActive(false);
    Object& parent = Object::Wake(std::move(tree));
    EXPECT_EQ(TakeNotes(), "parent.Created child.Created");
    parent.SetActive(true);
    EXPECT_EQ(TakeNotes(), "parent.Activated child.Activated");
}

TEST_F(ObjectTest, AWidgetThatHidesItselfWhenCreatedIsNeverActivated)
{
    auto tree = BuildFamily();
    Object& child = *tree->Find("child");
    // The child switches itself off between the two rounds of hooks. Activity must therefore be
    // looked up again before Activated is called.
    child.Get<Recorder>()->on["Created"] = Bind(&child, [&child] { child.SetActive(false); });
    Object::Wake(std::move(tree));
    EXPECT_EQ(TakeNotes(), "parent.Created child.Created parent.Activated");
    child.SetActive(true);
    EXPECT_EQ(TakeNotes(), "child.Activated");
}

TEST_F(ObjectTest, ActivityHooksFollowTheParent)
{
    Object& parent = Object::Wake(BuildFamily());
    Object& child = *parent.Child(0);
    TakeNotes();
    parent.SetActive(false);
    EXPECT_EQ(TakeNotes(), "parent.Deactivated child.Deactivated");
    // The child is inactive already because of its parent, so this makes no note. Its own switch
    // now keeps it off when the parent comes back.
    child.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(TakeNotes(), "parent.Activated");
    child.SetParent(nullptr);
    child.SetActive(true);
    // Disabling a component sends it Deactivated although its object stays active.
    child.Get<Recorder>()->SetEnabled(false);
    EXPECT_EQ(TakeNotes(), "child.Activated child.Deactivated");
    EXPECT_TRUE(child.IsActive());
}

TEST_F(ObjectTest, WhatBecomesActiveInAFrameIsStartedInItAndUpdatedInTheNext)
{
    Object& first = Object::Create("first");
    Object& second = Object::Create("second");
    second.SetActive(false);
    WatchFrames(second);
    // The second object is switched on in the middle of the updates. It is started and gets
    // LateUpdate in the same frame, but its first Update comes in the next one.
    WatchFrames(first).on["Update"] = Bind(&second, [&second] { second.SetActive(true); });
    TakeNotes();
    Step();
    EXPECT_EQ(TakeNotes(), "first.Started first.Update second.Activated second.Started first.LateUpdate "
                           "second.LateUpdate");
    Step();
    EXPECT_EQ(TakeNotes(), "first.Update second.Update first.LateUpdate second.LateUpdate");
}

TEST_F(ObjectTest, ADestroyedObjectIsGoneAtOnceAndFreedWhenTheFrameEnds)
{
    struct Member : Component
    {
        ~Member() override { Note("freed"); }
    };
    Object& parent = Object::Create("parent");
    Ref<Object> child = parent.AddChild("child");
    Ref<Member> member = child->Add<Member>();
    // The references must still work inside the Destroyed hook, so that a component can tidy up
    // with their help. They turn empty once the hooks are done.
    Watch(*child).on["Destroyed"] = Bind(&parent, [&] { Note(child && member ? "there" : "gone"); });
    TakeNotes();

    child->Destroy();
    EXPECT_EQ(TakeNotes(), "child.Deactivated child.Destroyed there");
    EXPECT_FALSE(child || member);
    EXPECT_EQ(parent.ChildCount(), 0);
    // Using an empty reference throws, even though the memory is still there until the frame ends.
    EXPECT_THROW(member->Name(), Error);
    Step();
    EXPECT_EQ(TakeNotes(), "freed");
}

TEST_F(ObjectTest, WhatALeavingHookSavesLivesOn)
{
    Object& parent = Object::Wake(BuildFamily());
    Object& child = *parent.Child(0);
    // The hook moves the child out while its parent is being destroyed. The child must not be
    // taken along, and its later hooks show that it still works.
    parent.Get<Recorder>()->on["Destroyed"] = Bind(&child, [&child] { child.SetParent(nullptr); });
    parent.Destroy();
    TakeNotes();
    child.SetActive(false);
    child.SetActive(true);
    EXPECT_EQ(TakeNotes(), "child.Deactivated child.Activated");
}

TEST_F(ObjectTest, AHookMayDestroyItsOwnObjectAndItsParent)
{
    Object& parent = Object::Wake(BuildFamily());
    Ref<Object> child = parent.Child(0);
    child->Get<Recorder>()->on["Started"] = Bind(&parent, [&] {
        // The component destroys its object while its own Started is still running. This works
        // because the memory is freed only at the end of the frame. The child is already gone when
        // the parent follows, so its hooks aren't called a second time.
        child->Destroy();
        parent.Destroy();
    });
    TakeNotes();
    Step();
    EXPECT_EQ(TakeNotes(), "parent.Started child.Started child.Deactivated child.Destroyed "
                           "parent.Deactivated parent.Destroyed");
}

TEST_F(ObjectTest, AnExceptionInOneHookLeavesTheRestOfTheFrameAlone)
{
    Object& first = Object::Create("first");
    WatchFrames(first).on["Update"] = [] { throw Error("no such coin"); };
    WatchFrames(Object::Create("second"));
    TakeNotes();
    // The error names the component type, the hook and the object. It has to be announced before
    // the Step in which it comes.
    ExpectError("FrameRecorder::Update of first: no such coin");
    Step();
    // The failing object stays in the frame and still gets its LateUpdate.
    EXPECT_EQ(TakeNotes(), "first.Started second.Started first.Update second.Update first.LateUpdate "
                           "second.LateUpdate");
}

} // namespace
} // namespace engine
