#include "game/match3/flow/endings.h"

#include "game/match3/hud/game_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::Scenes {

// Whether the level can be decided now: everything rests, and it hasn't been decided yet.
bool Endings::MayDecide() const
{
    using enum Flag;
    static constexpr FlagList busy{AwardBooster, DropTile, MatchCandy, StartFlyTile};
    return !board.Test_NoEndGame && board.IsUnderWay() && !board.GetFlags(busy);
}

void Endings::CheckEndGame()
{
    if (!MayDecide()) return;
    if (board.currentLimit == 0) {
        board.gameState.consumeAllMoves = true;
        moves.EndGame();
    }
    bool isWon = board.AreGoalsComplete();
    if (!isWon && board.currentLimit > 0) return;
    if (board.GetFlag(Flag::OnBoosterMode)) board.DisableBoosterMode();
    UIExtension::CloseUIForm(UIFormType::BuyBoosterDialog); // nobody needs one any more
    isWon ? GoalsCompleteDone() : defeat.OfferMoreMoves();
}

void Endings::GiveUp()
{
    if (!MayDecide()) return;
    board.gameState.consumeAllMoves = true; // this completes bonus levels, which then pay what was found
    if (board.AreGoalsComplete()) return GoalsCompleteDone();
    moves.EndGame();
    if (!board.TestMode) board.DelayAction(MatchGameScene::endGamePopupDelay, Bind(&defeat, &Defeat::LevelFail));
}

void Endings::GoalsCompleteDone()
{
    if (board.GetFlag(Flag::AutoMatch)) return PassByItself();
    moves.EndGame();
    if (!board.TestMode) {
        victory.Record();
        UIExtension::CloseUIForm(UIFormType::QuitGameDialog); // there is nothing left to give up
    }
    if (board.gameUi) {
        board.gameUi->DismissBallon(); // its help comes too late
        board.gameUi->ReassureDog();
    }
    int leastMoves = AbExperimentManager::Instance().GetLevelRewardVariant() < 1 ? 1 : 0;
    if (board.level->limitType == LimitType::Moves && board.currentLimit >= leastMoves)
        bonusPhase.AwardSpecialCandies();
    else
        victory.OpenWinPopupLater();
    AnalyticsRecorder::OnUserLevelChange(board.level->id);
    BusinessManager::Instance().HideBanner();
}

void Endings::PassByItself()
{
    victory.AdvanceLevel();
    PuzzleMatchManager::SetNoRepeatMaxCrossLevel(PuzzleMatchManager::Instance().lastSelectedLevel);
    if (board.IsActiveScene()) board.OnSceneTransition(true);
}

// Plays on until that level, one step for each call: it either clears the board or begins the next level.
void Endings::FullScreen(int lastLevel)
{
    board.Test_NoEndGame = true;
    if (!board.AreGoalsComplete()) return autoPlay.ClearBoard();
    if (board.GetLastLevel() < lastLevel) return PassByItself();
    board.Test_Loop = board.Test_NoEndGame = false;
    CheckEndGame();
}

} // namespace MatchGame::Scenes
