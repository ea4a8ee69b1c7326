/*
 * Drives forms through opening, covering, pausing and closing, and compares the order of their
 * hooks. Each form is a small XML object whose logic writes a note per hook, and TakeNotes hands
 * over what has gathered since the last call. Opening needs loading and then a frame, which Settle
 * supplies, while closing calls its hooks at once. Several forms close themselves or others from
 * inside a hook, to show that the list of forms bears changes while it is being worked through.
 */
#include "app/forms.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/fields.h"
#include "engine/core/lease.h"
#include "engine/core/main_thread.h"
#include "tests/harness/allocations.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace app {
namespace {

using namespace engine;

// Notes its hooks with the first letter of its object, as "A.Open".
class TestForm : public FormLogic
{
    FIELDS(TestForm, FormLogic)
public:
    bool closesWhileOpening = false;

protected:
    void OnInit(const Any&) override { Hook("Init"); }
    void OnOpen(const Any& userData) override
    {
        FormLogic::OnOpen(userData);
        Hook("Open");
        // User data of true makes the form close in the middle of its own opening, after "Open" is
        // noted.
        if (userData.Or(false)) Framework::Find<Forms>()->Close(Form());
    }
    void OnClose(bool isShutdown, const Any& userData) override
    {
        FormLogic::OnClose(isShutdown, userData);
        Hook("Close");
    }
    void OnPause() override { Hook("Pause"); }
    void OnResume() override { Hook("Resume"); }
    void OnCover() override { Hook("Cover"); }
    void OnReveal() override { Hook("Reveal"); }
    void OnUpdate(float, float) override { Hook("Update"); }
    void OnDepthChanged(int, int place) override { Hook("At" + std::to_string(place)); }

private:
    // The letter comes from the name in the XML, not from the path, so Tapped.xml notes as "T".
    void Hook(std::string_view hook) { Note(Name().substr(0, 1) + "." + std::string(hook)); }
};
REGISTER_TYPE(TestForm);

// Closes as soon as it is updated, like a form that waits for a tap.
class TappedForm : public TestForm
{
    FIELDS(TappedForm, TestForm)
protected:
    void OnUpdate(float seconds, float realSeconds) override
    {
        // Noted before the closing, so that "T.Update" stands ahead of "T.Close".
        TestForm::OnUpdate(seconds, realSeconds);
        Framework::Find<Forms>()->Close(Form());
    }
};
REGISTER_TYPE(TappedForm);

class StillForm : public FormLogic
{
    // Leaves no notes, since building their strings would spoil the count of allocations.
    FIELDS(StillForm, FormLogic)
};
REGISTER_TYPE(StillForm);

// Closes whatever pauses it.
class JealousForm : public TestForm
{
    FIELDS(JealousForm, TestForm)
protected:
    void OnPause() override
    {
        TestForm::OnPause();
        // By the time of the pause the newcomer is already the current form of the group, so this
        // closes the newcomer and not the form itself.
        Framework::Find<Forms>()->Close(Form()->Group()->Current());
    }
};
REGISTER_TYPE(JealousForm);

struct FormsTest : EngineTest
{
    FormsTest()
    {
        Files::Write(content / "A.xml", R"(<object name="A"><TestForm/></object>)");
        Files::Write(content / "B.xml", R"(<object name="B"><TestForm/></object>)");
        Files::Write(content / "Empty.xml", R"(<object name="Empty"/>)");
        Files::Write(content / "Tapped.xml", R"(<object name="T"><TappedForm/></object>)");
        Files::Write(content / "Jealous.xml", R"(<object name="J"><JealousForm/></object>)");
        Assets::AddFolder(content.path);
        Framework::Add<Events>();
        forms->AddGroup("Dialog-0", 1);
    }
    int Open(std::string_view path, bool pausesCovered = false, Any userData = {})
    {
        // The last argument becomes the form's number: 1 for A and 2 for any other path, which is
        // what the tests pass to IsExist.
        return forms->Open(path, "Dialog-0", 0, pausesCovered, std::move(userData), path == "A" ? 1 : 2);
    }
    void Settle()
    {
        // Loading has to be over before the frame starts, or the form might not open in that
        // frame.
        Background::Finish();
        Step();
    }

    TestFolder content;
    Ref<Forms> forms = Framework::Add<Forms>();
};

TEST_F(FormsTest, AFormOpensInALaterFrameAndIsUpdatedInTheNextOne)
{
    Open("A");
    EXPECT_TRUE(forms->IsExist(1));
    EXPECT_EQ(TakeNotes(), "");
    Settle();
    EXPECT_EQ(TakeNotes(), "A.Init A.Open A.At1");
    Step();
    EXPECT_EQ(TakeNotes(), "A.Update");
}

TEST_F(FormsTest, TheFrontFormCoversAndPausesWhatLiesBelow)
{
    Open("A");
    Settle();
    TakeNotes();
    int front = Open("B", true);
    Settle();
    EXPECT_EQ(TakeNotes(), "B.Init B.Open B.At2 A.Pause A.Cover");
    forms->Close(front);
    // No frame is needed: closing the front form resumes and reveals the one below inside the
    // call.
    EXPECT_EQ(TakeNotes(), "B.Close A.Resume A.Reveal");
}

TEST_F(FormsTest, AFormMayCloseItselfWhileItOpens)
{
    Open("A", false, true);
    Settle();
    // There is no "A.At1", because the form is gone before it is given its place.
    EXPECT_EQ(TakeNotes(), "A.Init A.Open A.Close");
    EXPECT_FALSE(forms->IsExist(1));

    Open("A");
    Settle();
    EXPECT_EQ(TakeNotes(), "A.Open A.At1") << "the instance is used again";
}

TEST_F(FormsTest, ALeaseOnAFormEndsWithItsClosing)
{
    Open("A");
    Settle();
    Lease<Object> object = forms->Get("A")->Logic()->Owner();
    Lease<FormLogic> form = forms->Get("A")->Logic();
    forms->Close(forms->Get("A"));
    EXPECT_FALSE(form);
    EXPECT_FALSE(object);
    Open("A"); // the same one again
    Settle();
    // The instance is back in use, but a lease taken in its earlier life stays empty.
    EXPECT_FALSE(form);
}

TEST_F(FormsTest, OneThatIsStillLoadingCanBeClosedAndNeverOpens)
{
    forms->Close(Open("A"));
    Settle();
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_FALSE(forms->IsExist(1));
}

TEST_F(FormsTest, AFormThatCantBeOpenedLeavesTheShownList)
{
    ExpectError("can't be opened");
    // The object loads but carries no form logic.
    Open("Empty");
    Settle();
    EXPECT_FALSE(forms->IsExist(2));
}

TEST_F(FormsTest, AFailedOpeningIsToldOnceAndMayBeTriedAgain)
{
    auto note = [](const EventArgs& args) { Note(static_cast<const FormOpenFailed&>(args).assetPath + "-failed"); };
    Framework::Find<Events>()->Subscribe(FormOpenFailed::EventId(), Bind(this, note));
    ExpectError("can't be opened");
    Open("Late");
    Settle();
    // These extra frames would bring a second note if the failure were told again.
    Step(3);
    EXPECT_EQ(TakeNotes(), "Late-failed");

    // The file appears only now, so the second try works only if the failure was not remembered.
    Files::Write(content / "Late.xml", R"(<object name="Late"><TestForm/></object>)");
    Open("Late");
    Settle();
    EXPECT_EQ(TakeNotes(), "L.Init L.Open L.At1");
}

TEST_F(FormsTest, WhatATapUncoversIsUpdatedInTheNextFrame)
{
    Open("A");
    Settle();
    Open("Tapped", true);
    Settle();
    TakeNotes();
    Step();
    // A is resumed in the middle of this frame's updates, yet "A.Update" has to wait for the next
    // frame.
    EXPECT_EQ(TakeNotes(), "T.Update T.Close A.Resume A.Reveal");
    Step();
    EXPECT_EQ(TakeNotes(), "A.Update");
}

TEST_F(FormsTest, AHookMayCloseTheFormThatCausedIt)
{
    Open("Jealous");
    Settle();
    TakeNotes();
    Open("B", true);
    Settle();
    // B is closed inside J's pause, so J is never covered and has nothing to reveal, only to
    // resume.
    EXPECT_EQ(TakeNotes(), "B.Init B.Open B.At2 J.Pause B.Close J.Resume");
}

TEST_F(FormsTest, FormsFollowTheDepthOfTheirGroup)
{
    Open("A");
    Open("B");
    Settle();
    TakeNotes();
    forms->Group("Dialog-0")->SetDepth(2);
    // The hooks run inside SetDepth, the front form first.
    EXPECT_EQ(TakeNotes(), "B.At2 A.At1");
}

TEST_F(FormsTest, OpenFormsAtRestAllocateNothing)
{
    Files::Write(content / "Still.xml", R"(<object name="S"><StillForm/></object>)");
    Open("Still");
    Settle();
    // Lets the opening and the first updates do their allocating before the count begins.
    Step(3);
    int64_t before = Allocations();
    Step(10);
    EXPECT_EQ(Allocations() - before, 0);
}

} // namespace
} // namespace app
