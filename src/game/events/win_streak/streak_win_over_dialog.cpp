/*
 * Shows the longest streak of the cycle that has ended, or 0 when opened without data.
 */
#include "game/events/win_streak/streak_win_over_dialog.h"

namespace NerioGame {

REGISTER_TYPE(StreakWinOverDialog);

void StreakWinOverDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    auto data = userData.Or(StreakWinOverOpenData());
    whenClosed = data.OnClosed;
    txtMaxLevel->SetText(std::to_string(data.MaxCount));
}

} // namespace NerioGame
