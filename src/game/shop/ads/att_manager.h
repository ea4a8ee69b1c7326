#pragma once

#include <cstdint>

#include "engine/io/preferences.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Some phones ask whether the player may be tracked. Players who allow it get coins, once; the game offers this now and
// then.
class ATTManager : public Singleton<ATTManager>
{
public:
    static constexpr int CoinCount = 300;

    void Init(); // a start of the game
    void AddEnterGameTimeCount();
    void AddCanydGameToHomeCount();
    void SetTaskShow();
    bool GetTaskShowTimes() const; // the task dialog may offer it today

    bool HomeGetAttreward();                   // home may offer it now; true once a day
    bool CanGetATTReward(bool needTime) const; // `needTime`: only in the player's first days
    static bool HasShownGuide() { return Preferences::GetInt("HasShowATTDialogKey") != 0; } // and was paid for it

    void AskPlayer();             // the phone's own question, for which it pauses the game
    void CheckAnswerAfterPause(); // pays for a permission that was given meanwhile
    void HandleATTRequestAuthorization(int status);
};

} // namespace NerioGame
