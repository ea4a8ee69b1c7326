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
    static Reward RewardFor(int position); // by difficulty; levels with coins on the board pay those instead
    static bool PaysMoney(int levelNum, int partOnTheLine); // `partOnTheLine` counts from 0

    // Saves all that the win changes in the very frame of the win, because the player may close the game before seeing
    // it.
    void Record();
    void OweWinnings(); // call it again whenever the bonus phase has brought more
    void OpenWinPopup();
    void OpenWinPopupLater(); // for levels without a bonus phase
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
