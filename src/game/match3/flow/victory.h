#pragma once

#include "game/match3/dialogs/success/level_event_gains.h"
#include "game/match3/dialogs/success/level_winnings.h"
#include "game/match3/flow/match_game_scene.h"

namespace MatchGame::Scenes {

// A level is won: how far the player is now, what it brings, and the dialog that shows it
class Victory : public Tracked
{
public:
    explicit Victory(MatchGameScene& board) : board(board) {}

    struct Reward
    {
        int coins, money;
    };
    static Reward RewardFor(int position);                  // of a level; those that count coins pay these instead
    static bool PaysMoney(int levelNum, int partOnTheLine); // from 0

    // All that the win changes, in the frame in which it is decided: the game may end before the player has seen it.
    void Record();
    void OweWinnings(); // again whenever the bonus phase has brought more
    void OpenWinPopup();
    void OpenWinPopupLater(); // without a bonus phase
    void ShowVictoryEffect();
    void AdvanceLevel();

private:
    Reward RewardOfLevel() const;
    bool CountsCoins() const;
    int MovesLeft() const;
    static bool HasMoneyReward();

    MatchGameScene& board;
    NerioGame::LevelWinnings winnings;
    NerioGame::LevelEventGains events;
};

} // namespace MatchGame::Scenes
