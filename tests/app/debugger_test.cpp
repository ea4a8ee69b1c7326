/*
 * Checks that the debugger collects log lines while its window is closed and shows them once it
 * opens.
 */
#include "app/debugger.h"

#include "app/framework.h"
#include "engine/ui/text.h"
#include "tests/harness/engine_test.h"

namespace app {
namespace {

using namespace engine;

struct DebuggerTest : EngineTest
{
    Ref<Debugger> debugger = Framework::Add<Debugger>();
};

TEST_F(DebuggerTest, TheWindowShowsTheLatestLinesOfTheLog)
{
    for (int i = 1; i <= 20; ++i) Log::Info("line {0}", i);
    EXPECT_FALSE(debugger->ActiveWindow());
    debugger->SetActiveWindow(true);
    EXPECT_TRUE(debugger->ActiveWindow());
    Log::Info("the last");
    auto text = debugger->GetBelow<Text>();
    EXPECT_TRUE(text->GetText().starts_with("line 2\nline 3\n"));
    EXPECT_TRUE(text->GetText().ends_with("line 20\nthe last\n"));
    debugger->SetActiveWindow(false);
    EXPECT_FALSE(debugger->ActiveWindow());
}

} // namespace
} // namespace app
