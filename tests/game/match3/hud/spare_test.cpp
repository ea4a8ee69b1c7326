/*
 * Two HUD parts are tried on bare objects, without a level. The button gets pointer events by hand
 * while Run lets time pass between them, and the score bar is asked for its value as soon as it is
 * made.
 */
#include "engine/core/rectangle.h"
#include "game/match3/hud/spare/button_extension.h"
#include "game/match3/hud/spare/score_bar.h"
#include "tests/harness/engine_test.h"

namespace MatchGame::Tests {

using namespace NerioGame;

using SpareHudPartsTest = engine::EngineTest;

TEST_F(SpareHudPartsTest, AButtonTellsClicksFromLongPresses)
{
    auto button = Object::Create("button").Add<UI::ButtonExtension>();
    std::string heard;
    button->responseOnceByPress = true;
    button->onClick = Bind(this, [&] { heard += "click "; });
    button->onDoubleClick = Bind(this, [&] { heard += "double "; });
    button->onPress = Bind(this, [&] { heard += "press "; });
    // Up and click follow a long press too, so a stray "click " after "press " would show in the
    // text.
    auto touch = [&](float seconds) {
        button->OnPointerDown({});
        Run(seconds);
        button->OnPointerUp({});
        button->OnPointerClick({});
    };
    touch(0.1f);
    Run(0.6f);
    // Only 0.1 s of holding separates these two clicks, so they make one "double ", without a
    // "click " for either.
    touch(0.1f);
    touch(0.1f);
    Run(0.6f);
    touch(1.5f);
    Run(0.6f);
    EXPECT_EQ(heard, "click double press ");
}

TEST_F(SpareHudPartsTest, AScoreBarWithoutScoresDividesNothing)
{
    auto bar = Object::Create("bar").Add<UI::ProgressBar>();
    EXPECT_EQ(bar->GetProgressValue(33), 0);
}

} // namespace MatchGame::Tests
