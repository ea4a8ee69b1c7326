#include "game/events/win_streak/streak_win_over_dialog.h"

#include <utility>

namespace NerioGame {

REGISTER_TYPE(StreakWinOverDialog);

void StreakWinOverDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(StreakWinOverOpenData());
    txtMaxLevel->SetText(std::to_string(data.MaxCount));
}

void StreakWinOverDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) std::exchange(data, {}).OnClosed();
}

} // namespace NerioGame
