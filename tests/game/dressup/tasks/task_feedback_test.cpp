/*
 * Opens two feedback bubbles at once and taps through them. The second waits until the first is
 * closed, and the callback runs only after the last tap.
 */
#include "game/dressup/tasks/task_feedback.h"

#include "engine/ui/text.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using TaskFeedbackTest = GameTest;

TEST_F(TaskFeedbackTest, BubblesComeOneByOneAndTheLastOneHandsOver)
{
    StartAtHome();
    UITesting::Set(false);
    int handedOver = 0;
    auto say = [](std::string text, Action<> then) {
        UIExtension::OpenUIForm(UIFormType::TaskFeedBack, TaskFeedbackData{std::move(text), "nobody", std::move(then)});
    };
    say("Wait.", {});
    say("There!", Bind(this, [&] { ++handedOver; }));
    for (std::string text : {"Wait.", "There!"}) {
        Run(0.2);
        // This tap comes 0.2 seconds after the bubble and must do nothing: half a second later the
        // same text is still there. The next tap, at 0.7 seconds, closes it.
        TapAt({300, 700}); // too early to have been read
        Run(0.5);
        EXPECT_EQ(handedOver, 0);
        auto words = Element("TaskFeedBack/ContainView/bubble/ContentLab");
        ASSERT_TRUE(words);
        EXPECT_EQ(words->Get<engine::Text>()->GetText(), text);
        TapAt({300, 700}); // anywhere
    }
    // The handover follows the closing, so it needs a little more time.
    Run(0.7);
    EXPECT_EQ(handedOver, 1);
    EXPECT_FALSE(IsOpen(UIFormType::TaskFeedBack));
}

} // namespace
} // namespace NerioGame
