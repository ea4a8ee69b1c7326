/*
 * Gives the small games their title, their task's sound and a common ending that closes the view
 * with or without bubbles.
 */
#include "game/dressup/minitasks/mini_task_dialog.h"

#include "game/data/row_text.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/sound_extension.h"
#include "game/dressup/tasks/task_bubbles.h"

namespace NerioGame {

void MiniTaskDialog::ShowTitle(const std::string& text, int32_t key)
{
    bool hasTitle = text != "-1.0";
    HomeTitle->Owner().Parent()->SetActive(hasTitle);
    if (hasTitle) HomeTitle->SetText(RowText(text, key));
}

void MiniTaskDialog::PlayTaskSound(const DRTasks& task)
{
    if (task.TaskSound > 0) PlayUISound(task.TaskSound);
}

void MiniTaskDialog::EndWithBubbles(const DRTasks& task, Action<>& closeAction)
{
    // False means that no bubbles will call CloseView later, so it is called here. closeAction
    // runs at once in both cases.
    if (!OpenTaskBubbles(task, Bind(this, &MiniTaskDialog::CloseView))) CloseView();
    SoundExtension::StopSound();
    RunOnce(closeAction);
}

} // namespace NerioGame
