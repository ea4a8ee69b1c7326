/*
 * Turns the feedback texts of a task, four at most, into bubble forms. Empty slots are skipped, so
 * the texts needn't follow each other without gaps.
 */
#include "game/dressup/tasks/task_bubbles.h"

#include <vector>

#include "game/data/row_text.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/tasks/task_feedback.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

static constexpr int mostTexts = 4;

bool HasTaskBubbles(const DRTasks& task)
{
    for (int i = 0; i < mostTexts; ++i) {
        if (!IsNone(task.GetTaskFeedBack(i))) return true;
    }
    return false;
}

bool OpenTaskBubbles(const DRTasks& task, const Action<>& after)
{
    std::vector<TaskFeedbackData> bubbles;
    for (int i = 0; i < mostTexts; ++i) {
        std::string text = task.GetTaskFeedBack(i);
        if (IsNone(text)) continue;
        bubbles.push_back({.text = RowText(text, task.GetTaskFeedBackLocalID(i)),
                           .SpriteName = IsNone(task.FeedBackIcon) ? "" : task.FeedBackIcon,
                           .closeBlock = {}});
    }
    // Under UI testing this is false even where HasTaskBubbles is true, so a caller must go by
    // this result to know whether to carry on by itself.
    if (bubbles.empty() || UITesting::IsOn()) return false;
    // With texts in slots 0 and 2 there are two bubbles, and only the second carries `after`, so
    // it isn't called for each.
    bubbles.back().closeBlock = after;
    for (auto& bubble : bubbles) UIExtension::OpenUIForm(UIFormType::TaskFeedBack, bubble);
    return true;
}

} // namespace NerioGame
