/*
 * Looks every half second whether the finger on a button is visible and compares the times with
 * its rhythm of ten seconds.
 */
#include "engine/core/format.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using AdIconFingerTest = WidgetsTest;

TEST_F(AdIconFingerTest, ItTapsForFourOfTenSecondsAndBeginsAnewWithItsButton)
{
    engine::Object& button =
        Show(R"(<object name="button" size="9"><AdIconFingerAction/><object name="finger" size="9"/></object>)");
    std::string seen;
    for (float half = 0; half < 52; ++half) { // s
        // Step 45 is 22.5 s, in the middle of a showing that began at 20 s. The restart hides the
        // finger and begins a new wait of 10 s, which outlasts the 26 s of the loop.
        if (half == 45) Restart(button);
        if (button.Find("finger")->IsActive()) seen += engine::Format("{0} ", half / 2);
        Run(0.5);
    }
    EXPECT_EQ(seen, "10 10.5 11 11.5 12 12.5 13 13.5 20 20.5 21 21.5 22 ");
}

} // namespace
} // namespace NerioGame
