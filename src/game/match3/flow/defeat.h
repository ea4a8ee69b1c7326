#pragma once

#include "game/match3/flow/match_game_scene.h"

namespace MatchGame::Scenes {

// The moves are over and a goal is open, or the player leaves: more moves are offered; without them the level is lost.
class Defeat : public Tracked
{
public:
    explicit Defeat(MatchGameScene& board) : board(board) {}

    void OfferMoreMoves(); // when all has come to rest, and only if that hasn't won the level
    void LevelFail();
    void OnBackButtonClick();

private:
    Routine OpenNoMovesOrTimePopupAsync();
    bool IsStillChanging() const;
    void OpenNoMovesOrTimePopup();
    void Quit();
    static void EndStreaks();

    MatchGameScene& board;
    RoutineHandle offer;
};

} // namespace MatchGame::Scenes
