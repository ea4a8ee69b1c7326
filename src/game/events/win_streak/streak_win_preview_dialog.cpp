/*
 * Fills the dialog's cells with the streak's rewards, lets them pop up one after another and leads
 * on to a level. Opening fills the cells and shrinks them to nothing before the routine starts
 * that grows them. The jump opens the level goal, or the life dialog first when no lives are left,
 * and then closes this dialog.
 */
#include "game/events/win_streak/streak_win_preview_dialog.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/levels/level_entrance.h"
#include "game/player/energy_cd_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StreakWinPreviewDialog);

void StreakWinPreviewDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    auto rewards = StreakWinManager::Instance().GetAllRewards();
    std::ranges::sort(rewards, {}, &RewardItem::rewardID);
    // The shorter list sets the end: of 5 rewards, 3 cells show those with the lowest IDs.
    for (size_t i = 0; i < std::min(rewards.size(), rewardItemCells.size()); ++i)
        rewardItemCells[i]->RefreshUI(rewards[i]);
    for (auto& cell : rewardItemCells) cell->Owner().SetLocalScale(0.0f);
    StartRoutine(ShowBubbleAnim());
}

Routine StreakWinPreviewDialog::ShowBubbleAnim()
{
    for (size_t i = 0; i < rewardItemCells.size(); ++i) {
        // Cell i starts after about 0.2 * (i + 1) s, just as the one before it has finished
        // growing.
        co_await Seconds(0.2);
        ScaleTo(rewardItemCells[i]->Owner(), 1, 0.2f).Ease(Ease::OutBack);
    }
}

static void OpenLevelGoalDialog()
{
    LevelEntrance::OpenLevelGoalDialog("win_streak_preview");
}

void StreakWinPreviewDialog::JumpTosThreeMatch()
{
    if (EnergyCDManager::Instance().HasLives())
        OpenLevelGoalDialog();
    else
        LevelEntrance::OpenGetLifeDialog(0, false, &OpenLevelGoalDialog);
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
