/*
 * Writes the state of the level into the top bar, the goals and the booster buttons.
 * UpdateTopbarUI clears what the last play left and sets the texts, and UpdateLimitText then
 * follows the moves or seconds left. The goal updates all end in Raise, which changes the amounts
 * in board.level and then passes the game state on to the UI. board.gameUi may be null, so it is
 * tested before use, while the goals are counted either way.
 */
#include "game/match3/flow/level_hud.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/framework/game_entry.h"
#include "game/match3/hud/goals/goal_matching.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Scenes {

static constexpr int fewMoves = 5;

// Gives an empty text where there is no localization service.
static std::string TextOf(std::string_view key)
{
    auto texts = GameEntry::Localization();
    return texts ? texts->Get(key) : std::string();
}

// --- The top bar

void LevelHud::UpdateTopbarUI()
{
    if (!board.gameUi) return;
    UI::GameUi& hud = *board.gameUi;
    hud.HideBoosterDescription(); // it may still be there from the play before
    hud.StopTipsObj();
    hud.RefreshBoosterButtonsEffect(false);
    hud.levelHeadlineText->SetText(
        board.IsBonusLevel() ? TextOf("30070") : Format("{0}  {1}", TextOf("20051"), board.currentSelectLevel));
    hud.goalTitleText->SetText(TextOf(board.IsBonusLevel() ? "20068" : "20052"));
    // Stays blank until UpdateLimitText writes the first number.
    hud.movesAmountText->SetText("");
    hud.limitUnitText->SetText(TextOf(board.level->limitType == LimitType::Time ? "91013" : "91010"));
    hud.ShowLeftMoveEffect(false);
    hud.UpdateTopbar();
    hud.UpdateBottomBarPos();
}

void LevelHud::ShowGoals()
{
    if (board.gameUi) board.gameUi->SetGoals(board.level->goals, board.currentSelectLevel, false, 0, {});
}

void LevelHud::ShowRewardTitle()
{
    if (board.gameUi) board.gameUi->goalTitleText->SetText(TextOf("20068"));
}

void LevelHud::UpdateLimitText()
{
    // OpenTips tests the limit again when it runs, so no hint opens if the number has changed in
    // the meantime.
    board.DelayAction(1, Bind(this, &LevelHud::OpenTips));
    if (!board.gameUi) return;
    int left = board.currentLimit;
    if (left != fewMoves) board.gameUi->StopTipsObj(); // the hint names the number of moves
    if (board.level->limitType == LimitType::Time) {
        // 95 seconds are shown as 01:35.
        board.gameUi->movesAmountText->SetText(Format("{0:D2}:{1:D2}", left / 60, left % 60));
        return;
    }
    board.gameUi->movesAmountText->SetText(std::to_string(left));
    board.gameUi->ShowLeftMoveEffect(left <= fewMoves && !board.GetFlag(Flag::AwardBooster));
}

void LevelHud::OpenTips()
{
    constexpr int firstLevel = 10;
    // The limit must be exactly 5. If it goes from 6 straight to 4, neither hint nor button effect
    // appears.
    if (!board.gameUi || board.currentLimit != fewMoves || board.currentSelectLevel < firstLevel) return;
    if (board.CheckProcedure(GameProcedure::End)) return;
    // The hint is for levels with moves, while the button effect is for timed ones as well.
    if (board.level->limitType == LimitType::Moves) board.gameUi->OpenTipsObj();
    board.gameUi->RefreshBoosterButtonsEffect(true);
}

// --- Goals

void LevelHud::UpdateGoals()
{
    if (board.gameUi) board.gameUi->UpdateGoals(board.gameState);
}

template<class Kind> void LevelHud::Raise(Kind kind, int addTargetNum)
{
    // Each goal that matches gets the full amount, so two goals of the same kind both advance.
    for (auto& goal : board.level->goals) {
        if (UI::IsTargetGoal(*goal, kind)) goal->AddAmount(addTargetNum);
    }
    UpdateGoals();
}

// A goal is only ticked off when nothing of its kind is left on the board.
template<class Kind, class Stands> void LevelHud::Refresh(Kind kind, int addTargetNum, Stands standsFor)
{
    auto icon = board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(kind) : nullptr;
    if (icon) {
        // Looks through all pieces and stops at the first block that still stands for this kind.
        // The result has to be set before Raise, which hands the goals on to the UI.
        icon->showCompleteStick = std::ranges::none_of(board.tiles, [&](auto& tile) {
            auto block = As<Block>(tile);
            return block && ((*block).*standsFor)() == kind;
        });
    }
    Raise(kind, addTargetNum);
}

void LevelHud::UpdateCoverGoal(MovableBlockType type, int addTargetNum)
{
    // Movable blocks only have their amount raised; the board isn't searched and the tick is left
    // as it is.
    Raise(type, addTargetNum);
}

void LevelHud::UpdateCoverGoal(CoverType type, int addTargetNum)
{
    Refresh(type, addTargetNum, &Block::GeneralCoverType);
}

void LevelHud::UpdateElementGoal(ElementType type, int addTargetNum)
{
    Refresh(type, addTargetNum, &Block::GeneralElementType);
}

} // namespace MatchGame::Scenes
