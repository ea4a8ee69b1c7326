#pragma once

#include <string>

#include "engine/core/any.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What a plain question to the player consists of.
struct DialogParams
{
    int Mode = 0;
    std::string Title, Message;
    bool PauseGame = false;
    std::string ConfirmText, CancelText, OtherText;
    Action<const Any&> OnClickConfirm, OnClickCancel, OnClickOther;
    std::string UserData;
};

} // namespace NerioGame
