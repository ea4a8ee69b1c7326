#pragma once

#include <string>

#include "game/framework/singleton.h"

namespace NerioGame {

// What its dialog opens with
struct PiggyBankDialogData
{
    std::string source; // "lastBuyTips": the last chance
};

// Stands for the piggy bank: it saves nothing yet.
struct PiggyBankManager : Singleton<PiggyBankManager>
{
    void Init() {}
    bool Enable() const { return hasPiggyBank; }
    bool CheckAndShowPopupLastBuyTips() const { return false; } // true once
    bool CanAutoPopup() const { return false; }
    bool HasPiggyBank() const { return hasPiggyBank; }
    void LevelSuccessAddProgress() { ++fedLevels; }

    // Tests have one.
    bool hasPiggyBank = false;
    bool afterFull = false; // it became full in the last level
    int fedLevels = 0;
};

} // namespace NerioGame
