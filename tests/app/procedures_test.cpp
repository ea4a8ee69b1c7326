/*
 * Checks the order of calls when one procedure changes to another from inside its own update.
 * Start enters the first one, each frame updates the current one, and destroying the owner leaves
 * it with the shutdown flag set.
 */
#include "app/framework.h"
#include "app/procedures.h"
#include "tests/harness/engine_test.h"

namespace app {

using namespace engine;

// Notes what happens to it, as "First.Enter".
template<class Self> struct Noted : Procedure
{
    void OnEnter(Procedures&) override { NoteStep("Enter"); }
    void OnUpdate(Procedures&, float, float) override { NoteStep("Update"); }
    void OnLeave(Procedures&, bool isShutdown) override { NoteStep(isShutdown ? "Shutdown" : "Leave"); }
    void NoteStep(std::string_view step) { Note(std::string(ShortTypeName<Self>()) + "." + std::string(step)); }
};

struct Second : Noted<Second>
{
    void OnEnter(Procedures& owner) override { NoteStep(owner.Is<Second>() ? "EnterAsCurrent" : "Enter"); }
};

struct First : Noted<First>
{
    void OnUpdate(Procedures& owner, float, float) override
    {
        owner.SetData("Left", 7);
        owner.ChangeTo<Second>();
        // Still runs after the change, when First has been left and Second entered.
        NoteStep("RunsOn");
    }
};

struct ProceduresTest : EngineTest
{
    Ref<Procedures> procedures = Framework::Add<Procedures>();
};

TEST_F(ProceduresTest, AChangeHappensInsideTheCallAndTheOldStateRunsToItsEnd)
{
    procedures->Add<First>();
    procedures->Add<Second>();
    procedures->Start<First>();
    // The first frame makes the change and the second updates Second, which gets no update in the
    // frame that entered it.
    Step(2);
    EXPECT_EQ(TakeNotes(), "First.Enter First.Leave Second.EnterAsCurrent First.RunsOn Second.Update");
    EXPECT_EQ(procedures->GetData("Left").As<int>(), 7);

    procedures->Owner().Destroy();
    EXPECT_EQ(TakeNotes(), "Second.Shutdown");
}

} // namespace app
