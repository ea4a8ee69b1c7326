#pragma once

#include "device/desktop/stand_in.h"
#include "device/sign_in.h"

namespace device {

class DesktopSignIn : public StandIn<DesktopSignIn, SignIn>
{
public:
    // When false, Ask, AskQuietly and CheckCredential return without an answer.
    bool isSupported = true;
    Answers<SignInAnswer> answers; // in the player's place

    bool IsSupported() const override { return isSupported; }
    void SetRevokedListener(engine::Action<const std::string&> onRevoked) override
    {
        m_onRevoked = std::move(onRevoked);
    }
    void Ask(engine::Action<const SignInAnswer&> done) override;
    void AskQuietly(engine::Action<const SignInAnswer&> done) override;
    void CheckCredential(std::string_view user, engine::Action<CredentialState> done) override;

    void Revoke(); // as the player could in the phone's settings

private:
    // Revoke calls it with the text "revoked".
    engine::Action<const std::string&> m_onRevoked;
};

} // namespace device
