#pragma once

#include "game/match3/hud/game_ui.h"

namespace MatchGame::Scenes {

// Passes on what happens in the level to the goals and buttons around the board. Where there are none, the goals change
// all the same.
class LevelHud : public Tracked
{
public:
    explicit LevelHud(Board& board) : board(board) {}

    void UpdateTopbarUI();
    void ShowGoals();
    void ShowRewardTitle(); // of the bonus phase
    void UpdateLimitText();
    void UpdateGoals();

    // Something has brought more of what a goal asks for, or taken the last of it away.
    void UpdateCoverGoal(MovableBlockType type, int addTargetNum);
    void UpdateCoverGoal(CoverType type, int addTargetNum);
    void UpdateElementGoal(ElementType type, int addTargetNum);

private:
    template<class Kind> void Raise(Kind kind, int addTargetNum);
    template<class Kind, class Stands> void Refresh(Kind kind, int addTargetNum, Stands standsFor);
    void OpenTips();

    Board& board;
};

} // namespace MatchGame::Scenes
