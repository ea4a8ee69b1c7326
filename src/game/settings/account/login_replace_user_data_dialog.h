#pragma once

#include <cstdint>

#include "engine/core/action.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct LoginEngineRecord
{
    int32_t serverLevel = 0, serverCoins = 0;
    Action<> keepLocal, replace;
};

// The player has a game on this device and another one on the server, and chooses.
class LoginReplaceUserDataDialog : public BaseDialog
{
    FIELDS(LoginReplaceUserDataDialog, BaseDialog, ServerLevelCount, ServerCoinCount, CurrentLevelCount,
           CurrentCointCount)
    ACTIONS(OnReplace, OnCancel)
public:
    void OnReplace();
    void OnCancel();

protected:
    void OnOpen(const Any& userData) override;

private:
    void Choose(Action<>& choice); // once

    LoginEngineRecord record;
    Ref<Text> ServerLevelCount, ServerCoinCount, CurrentLevelCount, CurrentCointCount;
};

} // namespace NerioGame
