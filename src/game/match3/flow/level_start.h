#pragma once

#include "game/match3/flow/level_builder.h"
#include "game/match3/flow/moves.h"
#include "game/match3/flow/start_guide.h"

namespace MatchGame::Scenes {

// From the moment the scene is seen to the first move: which level it is, its board, the dialogs before it after a
// loss, and what is at stake
class LevelStart : public Tracked
{
public:
    LevelStart(MatchGameScene& board, LevelBuilder& builder, LevelHud& hud, Moves& moves, StartGuide& guide)
        : board(board), builder(builder), hud(hud), moves(moves), guide(guide)
    {
    }

    void DelayStartGame();                         // once this frame is over
    void SetUp(std::shared_ptr<CandyLevel> level); // the board and what surrounds it; nobody plays yet
    void Play(int limit);                          // moves or seconds

private:
    Routine BeginAfterFrame();
    void InitData();
    void DoGoalAndGameGuide();
    void OnGoalDialogPlayClick();
    void GuideAndStart();
    void StartGame();
    void PutLifeAtStake();
    int Limit() const;

    MatchGameScene& board;
    LevelBuilder& builder;
    LevelHud& hud;
    Moves& moves;
    StartGuide& guide;
};

} // namespace MatchGame::Scenes
