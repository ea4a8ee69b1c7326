#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for accounts: nobody signs in or out yet.
struct UserLoginEngine : Singleton<UserLoginEngine>
{
    static constexpr int LoginEngineAppleID = 0, LoginEngineTypeFaceBook = 1;
    void Login(int /*provider*/, int /*source*/, const Action<>& /*done*/) {}
    void Logout(int /*source*/, const Action<>& /*done*/, const Action<>& /*failed*/) {}
};

} // namespace NerioGame
