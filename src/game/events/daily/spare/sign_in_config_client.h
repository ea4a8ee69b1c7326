#pragma once

#include <optional>

#include "engine/core/action.h"
#include "game/events/daily/spare/sign_in_data.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Asks the server for the calendar of gifts.
class SignInConfigClient : public LazySingleton<SignInConfigClient>
{
public:
    void RequestSignInConfig(Action<bool> endAction); // whether it came

    std::optional<SignInConfigData> config;

private:
    friend LazySingleton<SignInConfigClient>;
    SignInConfigClient() = default;
};

} // namespace NerioGame
