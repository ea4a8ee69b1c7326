#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/piggy_bank/piggy_bank_continue_cell.h"
#include "game/events/season/corvelle_season_continue_cell.h"
#include "game/events/tile_collect/collect_progress_bar.h"
#include "game/match3/dialogs/lost/consecutive_success_continue.h"

namespace NerioGame {

// What the player would lose with the level: one thing at each attempt to give up, until there is nothing left.
class RetainContinuePanel : public Component
{
    FIELDS(RetainContinuePanel, Component, continueContent, txtContinueTip, moneyBoxCell, fantasyPassV2Cell,
           collectCell, collectImage, collectNumtxt, collectProgressContinue, CollectProgressBar,
           consecutiveSuccessContinue, coinRushContinue, textCoinRushLevel, textCoinRushReward, textCoinRushTip,
           winStreakContinue, winStreakNextLevel, txtWinStreakNextLevel, txtWinStreakNextBox)
public:
    void OnOpen();            // from the beginning again
    bool TryRetainContinue(); // false: nothing is left

private:
    enum class Stage
    {
        None,
        Activities,
        Collected, // or the wins in a row
        CoinRush,
        WinStreak
    };

    void HideAllContinue();
    void ShowActivities();
    bool TryShow(Stage next, bool applies, Ref<Object> content);
    void ShowCoinRush();
    void ShowWinStreak();

    Ref<Object> continueContent; // the piggy bank, the season pass and what is collected
    Ref<Text> txtContinueTip;
    Ref<PiggyBankContinueCell> moneyBoxCell;
    Ref<CorvelleSeasonContinueCell> fantasyPassV2Cell;
    Ref<Object> collectCell;
    Ref<Image> collectImage;
    Ref<Text> collectNumtxt;
    Ref<Object> collectProgressContinue;
    Ref<NerioGame::CollectProgressBar> CollectProgressBar;
    Ref<ConsecutiveSuccessContinue> consecutiveSuccessContinue;
    Ref<Object> coinRushContinue;
    Ref<Text> textCoinRushLevel, textCoinRushReward, textCoinRushTip;
    Ref<Object> winStreakContinue, winStreakNextLevel;
    Ref<Text> txtWinStreakNextLevel, txtWinStreakNextBox;

    Stage shown = Stage::None;
    bool isOpened = false;
};

} // namespace NerioGame
