#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/record.h"
#include "game/framework/prelude.h"

namespace device {
struct SignInAnswer;
}

namespace NerioGame {

// Who has signed in, as the game's server wants to know it.
struct AppleLoginResult
{
    std::string login_type, account_token, user_identifier, authorization_code, name, email;
};

// An account outside the game that players sign in with.
class LoginProviderBase : public Record
{
public:
    using LoginAction = Action<const AppleLoginResult&>;

    virtual void Init() {}
    virtual void Login(const LoginAction& /*done*/) {} // without a sign-in there is no answer
    virtual void Update() {}
    virtual void Logout() {}
    virtual void HandleBridgeData(std::string_view /*data*/) {} // the platform has something to say
};

// The account that the phone itself knows.
class AppleLoginProvider : public LoginProviderBase
{
public:
    static constexpr std::string_view userKey = "AppleUserId"; // of the last sign-in

    void Init() override;
    void Login(const LoginAction& done) override;

    // For a sign-in that needs no screen, and whether the last one still holds. Nothing asks yet.
    void AttemptQuickLogin();
    void CheckCredentialStatusForUserId(std::string_view userId);

private:
    static void Keep(const device::SignInAnswer& answer, const LoginAction& done);

    bool isSupported = false;
};

} // namespace NerioGame
