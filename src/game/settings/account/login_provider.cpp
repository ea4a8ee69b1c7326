/*
 * Wraps the device's sign-in service and turns its answers into the record that the game's server
 * is sent. `Init` has to come before `Login`, because it finds out whether the service is
 * supported. The user's id from the last sign-in is kept in the preferences and deleted once the
 * service calls it revoked or unknown.
 */
#include "game/settings/account/login_provider.h"

#include "device/sign_in.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"

namespace NerioGame {

using device::SignIn;
using device::SignInAnswer;
using device::SignInStatus;

void AppleLoginProvider::Init()
{
    isSupported = SignIn::Current().IsSupported();
    if (!isSupported) return;
    SignIn::Current().SetRevokedListener(Bind(this, [](const std::string& reason) {
        Log::Info("Received revoked callback {0}", reason);
        Preferences::Delete(userKey);
    }));
}

// `done` runs only after a successful sign-in. An unsupported device returns silently and a
// failure is only logged, so callers can't count on being called back.
void AppleLoginProvider::Login(const LoginAction& done)
{
    if (!isSupported) return;
    SignIn::Current().Ask(Bind(this, [done](const SignInAnswer& answer) {
        if (answer.status == SignInStatus::SignedIn)
            Keep(answer, done);
        else
            Log::Warning("Sign in with Apple failed {0} {1}", answer.errorCode, answer.error);
    }));
}

void AppleLoginProvider::Keep(const SignInAnswer& answer, const LoginAction& done)
{
    // Stored before `done` runs, so the id is already in place for whatever the callback does.
    Preferences::SetText(userKey, answer.user);
    done({.login_type = "apple",
          .account_token = answer.identityToken,
          .user_identifier = answer.user,
          .authorization_code = answer.authorizationCode,
          .name = answer.familyName,
          .email = answer.email});
}

// Only refreshes the stored id; the answer goes to no callback and so doesn't reach the game's
// server from here.
void AppleLoginProvider::AttemptQuickLogin()
{
    SignIn::Current().AskQuietly(Bind(this, [](const SignInAnswer& answer) {
        if (answer.status == SignInStatus::SignedIn)
            Preferences::SetText(userKey, answer.user);
        else
            Log::Warning("Quick Login Failed {0} {1}", answer.errorCode, answer.error);
    }));
}

void AppleLoginProvider::CheckCredentialStatusForUserId(std::string_view userId)
{
    auto forgetUnlessValid = [](device::CredentialState state) {
        using enum device::CredentialState;
        // A state other than these two leaves the stored id alone.
        if (state == Revoked || state == NotFound) Preferences::Delete(userKey);
    };
    SignIn::Current().CheckCredential(userId, Bind(this, forgetUnlessValid));
}

} // namespace NerioGame
