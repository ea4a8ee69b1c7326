/*
 * Plays signing in with an account. Ask takes a prepared answer or asks the player and stores the
 * user on success; AskQuietly and CheckCredential work from that stored user, and Revoke deletes
 * it and tells the listener. While `isSupported` is false, the first three return without calling
 * back.
 */
#include "device/desktop/desktop_sign_in.h"

#include "device/desktop/desktop.h"
#include "device/desktop/screens.h"
#include "engine/io/preferences.h"

namespace device {

using namespace engine;

// The account that signed in on this machine; empty when there is none.
static constexpr std::string_view userKey = "Desktop.SignedInUser";

// The token and code are derived from the user's name with different endings, so they differ from
// each other.
static SignInAnswer AnswerFor(const std::string& user)
{
    if (user.empty())
        return {.status = SignInStatus::Failed, .errorCode = "NotHandled", .error = "Nobody has signed in"};
    return {.status = SignInStatus::SignedIn,
            .user = user,
            .identityToken = Desktop::IdFor(user + "token"),
            .authorizationCode = Desktop::IdFor(user + "code")};
}

std::unique_ptr<SignIn> SignIn::ForDesktop()
{
    return std::make_unique<DesktopSignIn>();
}

void DesktopSignIn::Ask(Action<const SignInAnswer&> done)
{
    Note("Ask");
    if (!isSupported) return;
    auto end = [done](const SignInAnswer& answer) {
        // Only a success is stored; a cancelled or failed attempt leaves an earlier user in place.
        // Prepared answers pass through here as well.
        if (answer.status == SignInStatus::SignedIn) Preferences::SetText(userKey, answer.user);
        done(answer);
    };
    if (auto agreed = answers.Take()) {
        Later([end, answer = agreed->answer] { end(answer); }, agreed->seconds);
        return;
    }
    auto decide = [end](Question::Answer answer) {
        // Both "no" and a question that was closed end as Cancelled.
        end(answer == Question::Answer::Yes ? AnswerFor(Desktop::IdFor("user"))
                                            : SignInAnswer{.status = SignInStatus::Cancelled});
    };
    Question::Ask({.title = "90208", .text = "93150", .yes = "90208", .no = "93151"}, Bind(this, decide));
}

void DesktopSignIn::AskQuietly(Action<const SignInAnswer&> done)
{
    Note("AskQuietly");
    // The stored user is read when the callback runs, so a Revoke before that still counts.
    if (isSupported) Later([done] { done(AnswerFor(Preferences::GetText(userKey))); });
}

void DesktopSignIn::CheckCredential(std::string_view user, Action<CredentialState> done)
{
    Note("CheckCredential {0}", user);
    // This is settled at once, because `user` is only a view and its text may be gone when the
    // callback runs. An empty user must not match an empty preference.
    bool isHere = !user.empty() && Preferences::GetText(userKey) == user;
    if (isSupported) Later([=] { done(isHere ? CredentialState::Authorized : CredentialState::NotFound); });
}

void DesktopSignIn::Revoke()
{
    Preferences::Delete(userKey);
    Later([this] { m_onRevoked("revoked"); });
}

} // namespace device
