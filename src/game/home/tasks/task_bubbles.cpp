/*
 * Opens a feedback bubble for each text that a task has, and ties the caller's follow-up to the
 * last one.
 */
#include "game/home/tasks/task_bubbles.h"

#include <vector>

#include "game/data/row_text.h"
#include "game/data/rows/dr_tasks.h"
#include "game/home/tasks/task_feedback.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

bool OpenTaskBubbles(const DRTasks& task, const Action<>& after)
{
    constexpr std::string_view none = "-1.0";
    constexpr int texts = 4;
    std::vector<TaskFeedbackData> bubbles;
    for (int i = 0; i < texts; ++i) {
        std::string text = task.GetTaskFeedBack(i);
        if (text == none) continue;
        bubbles.push_back({.text = RowText(text, task.GetTaskFeedBackLocalID(i)),
                           .SpriteName = task.FeedBackIcon == none ? "" : task.FeedBackIcon,
                           .closeBlock = {}});
    }
    // Tested before any bubble opens: on false nothing was shown and the follow-up isn't attached,
    // so the caller has to go on by itself.
    if (bubbles.empty() || UITesting::IsOn()) return false;
    // With three bubbles only the third carries the follow-up.
    bubbles.back().closeBlock = after;
    for (auto& bubble : bubbles) UIExtension::OpenUIForm(UIFormType::TaskFeedBack, bubble);
    return true;
}

} // namespace NerioGame
