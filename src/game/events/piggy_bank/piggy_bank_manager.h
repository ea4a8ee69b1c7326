#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the piggy bank: it saves nothing yet.
struct PiggyBankManager : Singleton<PiggyBankManager>
{
    void Init() {}
    bool HasPiggyBank() const { return hasPiggyBank; }
    void LevelSuccessAddProgress() { ++fedLevels; }

    // Tests have one.
    bool hasPiggyBank = false;
    int fedLevels = 0;
};

} // namespace NerioGame
