#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/action.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/services/net/net_request.h"
#include "game/settings/account/login_provider.h"

namespace NerioGame {

struct UserLoginResponse;

struct UserLogoutResponse
{
    FIELDS(UserLogoutResponse, void, auth_token)

    std::string auth_token;
};

// The player's account with the game's server. It keeps a copy of the progress, for another phone or a new one; the
// game on the device counts until the player chooses the copy.
class UserLoginEngine : public MonoSingleton<UserLoginEngine>
{
public:
    enum LoginEngineType : int
    {
        LoginEngineTypeOstro = -1, // one account for everybody
        LoginEngineAppleID,
        LoginEngineTypeFaceBook
    };

    static constexpr std::string_view closedKey = "AccountIsClosed"; // and what was the player's is still to be deleted

    void InitInstance() {} // from here on it keeps the copy up to date

    // The first is a `LoginEngineType`. `sourceType`: 1 launch page, 2 login cell, 3 settings. `action` comes once the
    // server knows the player.
    void Login(int loginEngineType, int sourceType, const Action<>& action);
    void Logout(int sourceType, const Action<>& success, const Action<>& fail);
    void Unsubscribe(const Action<>& success, const Action<>& fail); // the server forgets the player
    static void UploadLocalData(std::string_view source);            // unless the server has it all

    // What the platform tells about a sign-in that it runs itself
    void OnAuthFail();
    void OnAuthCancel();
    void HandleBridgeData(std::string_view data);

protected:
    void Started() override;
    void ApplicationPaused(bool paused) override;

private:
    using LogoutResponse = NetResponse<UserLogoutResponse>;

    void Update() override;
    void ServerLogin(const AppleLoginResult& result, const Action<>& action);
    void TakeLogin(const NetResponse<UserLoginResponse>& reply, const Action<>& action);
    void FailLogin(std::string_view reason);
    void LoginAction(const UserLoginResponse& response);
    void OfferServersProgress(const UserLoginResponse& response);
    static void SignIn(const UserLoginResponse& response, std::string_view source);
    void Leave(std::string_view path, const Action<const UserLogoutResponse&>& done, const Action<>& fail);
    std::string_view TypeName() const;

    int source = 0;
    int type = LoginEngineTypeOstro;
    bool isClosingAccount = false; // a copy sent now could outlive it
    std::shared_ptr<LoginProviderBase> currentLoginManager;
};

} // namespace NerioGame
