#pragma once

#include "game/match3/flow/match_game_scene.h"

namespace MatchGame::Scenes {

// A level is won: how far the player is now, what it brings, and the dialog that shows it
class Victory : public Tracked
{
public:
    explicit Victory(MatchGameScene& board) : board(board) {}

    void OpenWinPopup();
    void OpenWinPopupLater(); // without a bonus phase
    void ShowVictoryEffect();
    void AdvanceLevel();

private:
    struct Reward
    {
        int coins, money;
    };
    Reward RewardOfLevel() const;
    bool CountsCoins() const;
    int MovesLeft() const;
    static bool HasMoneyReward();
    void OnlyOpenWinPopup();

    MatchGameScene& board;
};

} // namespace MatchGame::Scenes
