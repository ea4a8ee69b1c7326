/*
 * Announces a new story and, on either button, replaces itself with the task dialog.
 */
#include "game/story/directory/new_story_unlock_dialog.h"

#include "game/dressup/tasks/task_dlg_data.h"
#include "game/services/analytics/story_events.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(NewStoryUnlockDialog);

void NewStoryUnlockDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    AnalyticsRecorder::RecordNewStoryUnlockAction("show");
}

void NewStoryUnlockDialog::OnUnlockBtnClick()
{
    // Closes before the task dialog opens, so the two do not stand over each other.
    Close(true);
    UIExtension::OpenUIForm(UIFormType::TaskDialog, TaskDlgData{"subscribe_new_story"});
    AnalyticsRecorder::RecordNewStoryUnlockAction("click");
}

} // namespace NerioGame
