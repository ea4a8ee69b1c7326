#pragma once

#include <string>
#include <string_view>

#include "device/service.h"

namespace device {

enum class SignInStatus
{
    SignedIn,
    Cancelled,
    Failed
};

struct SignInAnswer
{
    SignInStatus status = SignInStatus::Failed;
    std::string user;                             // identifies the player for good
    std::string identityToken, authorizationCode; // secrets: for the game's server alone, never for a log
    std::string familyName, email;                // only where the player shares them
    std::string errorCode, error;
};

enum class CredentialState
{
    Revoked,
    Authorized,
    NotFound,
    Transferred
};

// Signing in with the account that the phone itself knows.
class SignIn : public Service<SignIn>
{
public:
    static std::unique_ptr<SignIn> ForDesktop();

    virtual bool IsSupported() const = 0; // otherwise nothing below answers
    virtual void SetRevokedListener(engine::Action<const std::string&> onRevoked) = 0;
    virtual void Ask(engine::Action<const SignInAnswer&> done) = 0;
    virtual void AskQuietly(engine::Action<const SignInAnswer&> done) = 0; // without a screen: whoever signed in before
    virtual void CheckCredential(std::string_view user, engine::Action<CredentialState> done) = 0;
};

} // namespace device
