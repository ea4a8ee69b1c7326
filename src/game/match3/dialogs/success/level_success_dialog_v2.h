#pragma once

#include <optional>

#include "game/events/piggy_bank/piggy_bank_success_cell.h"
#include "game/events/season/corvelle_season_level_success_cell.h"
#include "game/events/tile_collect/collect_progress_bar.h"
#include "game/events/win_streak/win_streak_success_cell.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/flow/game_speed.h"
#include "game/match3/hud/pet_avatar.h"

namespace NerioGame {

// The same with the progress that a win brings to the events that run: one after the other, before the ways on.
class LevelSuccessDialogV2 : public LevelSuccessDialog
{
    FIELDS(LevelSuccessDialogV2, LevelSuccessDialog, dogAnim, activityBar, collectProgressBar, fishObj, fishIcon,
           fishTxt, collectFIshImage, cells, moneyBoxSuccessCell, winStreakSuccessCelll, corvelleSeasonSuccessCell)
protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnUpdate(float seconds, float realSeconds) override;
    Routine ShowActivities() override;
    void BeforeCoinAndDiamondAnim() override;

private:
    bool HasCells() const;
    void MakeRoom();
    Routine ShowEvents();
    Routine ShowCollectActivity();
    void ShowCells();
    Routine ShowPiggyBank();
    Routine ShowWinStreak();
    Routine ShowPass();
    Routine ShowCoinRush();
    Routine WaitForCell();
    Action<> CellIsDone();

    Ref<MatchGame::UI::PetAvatar> dogAnim;
    Ref<Object> activityBar; // with all that follows
    Ref<CollectProgressBar> collectProgressBar;
    Ref<Object> fishObj; // what was collected flies to its bar
    Ref<Image> fishIcon;
    Ref<Text> fishTxt;
    Ref<Object> collectFIshImage;
    Ref<Object> cells; // side by side
    Ref<PiggyBankSuccessCell> moneyBoxSuccessCell;
    Ref<WinStreakSuccessCell> winStreakSuccessCelll;
    Ref<CorvelleSeasonLevelSuccessCell> corvelleSeasonSuccessCell;
    int lastCell = 0, lastDone = 0; // how many of their animations have begun, and how many have ended
    std::optional<MatchGame::Scenes::GameSpeed> hurry;
};

} // namespace NerioGame
