/*
 * Keeps the opener's data, records the showing with its source and level number, and runs one of
 * the opener's two actions when the player decides. Play runs its action before the form closes,
 * the close button after.
 */
#include "game/match3/dialogs/goal/base_level_goal_dialog.h"

#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

void BaseLevelGoalDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<LevelGoalDialogData>();
    AnalyticsRecorder::RecordGameEntrance(data.source, "show", std::to_string(data.levelNum));
}

void BaseLevelGoalDialog::OnPlayButtonPressed()
{
    data.playAction();
    UIExtension::CloseUIForm(*this);
}

void BaseLevelGoalDialog::OnCloseButtonPressed()
{
    UIExtension::CloseUIForm(*this);
    data.closeAction();
}

} // namespace NerioGame
