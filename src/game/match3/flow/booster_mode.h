#pragma once

#include "game/match3/flow/match_game_scene.h"
#include "game/match3/flow/players_turn.h"
#include "game/match3/hud/game_ui.h"

namespace MatchGame::Scenes {

// The boosters below the board: one is armed, waits for a tap, and is spent. Who has none may buy one.
class BoosterMode : public Tracked
{
public:
    using Button = Ref<UI::IBuyBoosterButton>;

    BoosterMode(MatchGameScene& board, PlayersTurn& playersTurn) : board(board), playersTurn(playersTurn) {}

    void OnBoosterButtonPressed(const Button& button);
    void EnableBoosterMode(const Button& button, bool fromBalloon);
    void DisableBoosterMode();
    void ConsumeBooster(const Button& button);

private:
    void Buy(BoosterType type);

    MatchGameScene& board;
    PlayersTurn& playersTurn;
    bool boosterModeFromBalloon = false;
};

} // namespace MatchGame::Scenes
