#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the race for coins: none runs yet.
struct CoinRushManager : Singleton<CoinRushManager>
{
    int CurrentLevel() const { return 0; } // the player's stage, of 7
    bool ShowInMatchGame() const { return runs; }
    void AddLevel() {}
    void ClearLevel() {}
    void CheckShowStartDialog(int /*previousSceneId*/) const {} // by itself, when home opens
    void CheckFailShowDialog(Action<> checkDone) const { checkDone(); }
    bool CheckShowDialog(bool /*fromLevelSuccess*/, Action<> /*closed*/) const { return false; }

    bool runs = false; // in tests
};

} // namespace NerioGame
