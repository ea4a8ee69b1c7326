/*
 * Dresses a reward box from its table row and shows it as closed or taken. Show keeps the click
 * action, the level and the rewards, sets the pictures and ends with UpdateState, which can be
 * called alone whenever the taken level changes.
 */
#include "game/events/win_streak/win_streak_reward_box.h"

#include "game/data/rows/dr_streak_win_reward.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/player/item_manager.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(WinStreakRewardBox);

void WinStreakRewardBox::Show(const DRStreakWinReward& row, Clicked onClick)
{
    this->onClick = std::move(onClick);
    level = row.WinCount;
    Rewards = ItemManager::Instance().RewardsIn(row.Rewards);
    bool isSafe = row.SafeZone == 1;
    imgLeaves->SetSprite(spriteLeaves.at(isSafe ? 1 : 0));
    safeZoneTips->SetActive(isSafe);
    for (auto& image : {imgBox, imgGot})
        image->SetSprite(CorvelleSeasonManager::Instance().GetBoxSprite(row.RewardIcon));
    UpdateState();
}

void WinStreakRewardBox::UpdateState()
{
    // One number decides for each box: at 10, the boxes for 5 and 10 are taken and the one for 15
    // is not.
    bool isTaken = StreakWinManager::Instance().GetHasGotRewardLevel() >= level;
    box->SetActive(!isTaken);
    got->SetActive(isTaken);
}

void WinStreakRewardBox::ClickBubble()
{
    UIManager::Toast(GameEntry::Localization()->Get("30661"));
}

} // namespace NerioGame
