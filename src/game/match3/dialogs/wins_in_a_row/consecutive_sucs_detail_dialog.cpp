/*
 * Shows the sprites for one win and more, and on a button press runs the matching action before it
 * closes.
 */
#include "game/match3/dialogs/wins_in_a_row/consecutive_sucs_detail_dialog.h"

#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ConsecutiveSucsDetailDialog);

void ConsecutiveSucsDetailDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    record = userData.As<LevelGoalRecord>();
    int wins = 0;
    // wins is raised before it is used, so the first image gets the sprite of one win, not that of
    // zero.
    for (auto& image : rewardImgs) image->SetSprite(ConsecutiveSuccessManager::Instance().GetCountSprite(++wins));
}

void ConsecutiveSucsDetailDialog::Leave(const Action<>& action)
{
    action();
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
