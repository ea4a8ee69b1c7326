/*
 * Signs the player in and out with the game's server and keeps the server's copy of the progress
 * up to date. A login gets its credentials, posts them, and then either sends the local progress
 * or lets the player choose between two games. Uploads happen at the start, on a pause, before a
 * logout and after a sign-in with local progress, and are skipped when nothing has changed.
 * Logging out and closing the account share one request path. The type and source of a login stay
 * in the object, because reports and the failure dialog need them after the answer arrives.
 */
#include "game/settings/account/user_login_engine.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/io/digest.h"
#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_login_response.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/net/net_manager.h"
#include "game/settings/account/login_fail_dialog.h"
#include "game/settings/account/login_replace_user_data_dialog.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

using AnalyticsRecorder::RecordLoginResult;
using AnalyticsRecorder::RecordUserAction;
using MatchGame::Common::PuzzleMatchManager;

namespace {

constexpr int cancelled = 0, failed = 1, done = 2; // results of a login, as they are reported

struct UserLoginRequest : NetRequest
{
    FIELDS(UserLoginRequest, NetRequest, login_type, account_token, user_identifier, authorization_code, name, email)

    explicit UserLoginRequest(const AppleLoginResult& from)
        : login_type(from.login_type),
          account_token(from.account_token),
          user_identifier(from.user_identifier),
          authorization_code(from.authorization_code),
          name(from.name),
          email(from.email)
    {
    }
    std::string login_type, account_token, user_identifier, authorization_code, name, email;
};

struct LogoutRequest : NetRequest
{
    FIELDS(LogoutRequest, NetRequest, login_type)

    std::string login_type;
};

struct UploadUserInfoRequest : NetRequest
{
    FIELDS(UploadUserInfoRequest, NetRequest, user_info)

    LoginUserInfo user_info;
};

// Copies the progress that the server keeps. The result is also what gets fingerprinted, so a
// field added or filled differently here makes the stored fingerprint stop matching and causes
// another upload.
LoginUserInfo LocalProgress(const UserModel& player)
{
    LoginUserInfo info;
    info.diamond = player.DiamondCount;
    info.coin = player.CoinCount;
    // Raised to at least 1: a chapter of 0 is sent as 1, and 3 stays 3.
    info.ChapterID = std::max(player.ChapterID, 1);
    info.StoryLineID = player.StoryLineID;
    info.TaskListGroupID = player.TaskListGroupID;
    info.FinishTaskIDs = player.FinishTaskIDs;
    info.newUserGuideStatus = player.newUserGuideStatus;
    info.status = player.status;
    info.IsReachAllStroyEnd = player.IsReachAllStroyEnd;
    // Without a current character the id counts as 0 and is then raised to 1.
    info.CurrentCharacterID = std::max(player.CurrentCharacter ? player.CurrentCharacter->characID : 0, 1);
    info.ThreeMatchLevel = PuzzleMatchManager::CurrentLevel();
    // The list is created even when the player has no outfits, so it is empty and not absent.
    auto& outfits = info.CharactersDic.emplace();
    for (auto& [id, outfit] : player.CharactersDic) outfits.emplace_back(*outfit);
    return info;
}

// A fingerprint of the progress that this phone and the server last had in common. Only a progress that differs from it
// is sent: otherwise an old phone would overwrite what a newer one has sent meanwhile.
constexpr std::string_view inCommonKey = "ProgressInCommon";

// Hashes the written JSON, so two states count as equal only if they are written exactly alike.
std::string Fingerprint(const LoginUserInfo& progress)
{
    return Sha1(WriteJson(progress));
}

// For reports, which must not hold the token
std::string Told(UserLoginResponse response)
{
    // The parameter is a copy, so the caller's response keeps its token.
    response.auth_token.reset();
    return WriteJson(response);
}

std::string Told(NetResponse<UserLoginResponse> reply)
{
    // A failed reply may come without data, so there may be no token to strike out.
    if (reply.data) reply.data->auth_token.reset();
    return reply.ToString();
}

void ToastText(std::string_view key)
{
    UIManager::Toast(GameEntry::Localization()->Get(key));
}

void TellLoginChanged()
{
    EventManager::Instance().NotifyEvent(Constant::Event::UserLoginStatusChanged);
}

} // namespace

// --- Signing in

void UserLoginEngine::Login(int loginEngineType, int sourceType, const Action<>& action)
{
    // Set before anything is sent, because the answer comes later and its reports read both.
    source = sourceType;
    type = loginEngineType;
    AnalyticsRecorder::RecordLoginStart(TypeName(), source);
    // This type has no provider to ask, so a fixed record goes straight to the server.
    if (type == LoginEngineTypeOstro) return ServerLogin({"ostro", "1", "1", "1", "1", "1"}, action);
    if (type == LoginEngineAppleID) {
        // `Init` must come before `Login`: a fresh provider counts as unsupported and would return
        // without asking. The provider stays in the member, so later updates, platform data and a
        // logout reach it.
        currentLoginManager = std::make_shared<AppleLoginProvider>();
        currentLoginManager->Init();
    }
    if (currentLoginManager) {
        currentLoginManager->Login(
            Bind(this, [this, action](const AppleLoginResult& result) { ServerLogin(result, action); }));
    }
}

void UserLoginEngine::ServerLogin(const AppleLoginResult& result, const Action<>& action)
{
    // Failure has two ways in, a post that fails and a reply that is refused in `TakeLogin`, and
    // both end in `FailLogin`.
    NetManager::Post<UserLoginResponse>("/a/gb/open/user/login", UserLoginRequest(result))
        .Then(Bind(this, [this, action](const NetResponse<UserLoginResponse>& reply) { TakeLogin(reply, action); }))
        .Catch(Bind(this, [this](const std::string& error) { FailLogin(error); }));
}

void UserLoginEngine::TakeLogin(const NetResponse<UserLoginResponse>& reply, const Action<>& action)
{
    // A reply that names no user counts as a failure even if it reports success, because `SignIn`
    // reads the id without checking it.
    bool saysWho = reply.data && !reply.data->user_id.value_or("").empty();
    if (!reply.IsSuccess() || !saysWho) return FailLogin(Told(reply));
    RecordLoginResult(TypeName(), source, done);
    RecordUserAction("receiveServerData_Success", Told(*reply.data));
    LoginAction(*reply.data);
    // Runs when the reply has been handled. If the player was offered a choice of games, the
    // dialog has only been opened by now and the choice may still be open.
    action();
}

void UserLoginEngine::FailLogin(std::string_view reason)
{
    RecordLoginResult(TypeName(), source, failed);
    RecordUserAction("receiveServerData_Error", reason);
    UIExtension::OpenUIForm(UIFormType::LoginFailDialog, LoginFailData{type});
}

void UserLoginEngine::LoginAction(const UserLoginResponse& response)
{
    constexpr int newUser = 1;
    if (!response.auth_token.value_or("").empty()) RecordUserAction("receiveServerData_Success_SaveToken");
    // Status 1 means the server has just made this user, so there is no older game to lose and the
    // local one is sent. Other values are treated as a returning user.
    if (response.login_status == newUser) {
        RecordUserAction("receiveServerData_Success_New_User", Told(response));
        SignIn(response, "firstLogin_");
    } else {
        RecordUserAction("receiveServerData_Success_Old_User", Told(response));
        if (response.user_info) OfferServersProgress(response);
    }
    ToastText("30121");
}

// Signs in with the progress on this device, which replaces the server's.
void UserLoginEngine::SignIn(const UserLoginResponse& response, std::string_view source)
{
    // The id has to be saved before the upload below, which sends nothing while no user is logged
    // in. It is read without a check because `TakeLogin` has already refused a missing or empty
    // one.
    ProxyManager::userProxy()->SaveUserId(*response.user_id, response.login_type.value_or(""));
    // With the fingerprint gone, the upload can't take the progress for unchanged, so it is sent
    // to this account even if it equals what another one received.
    Preferences::Delete(inCommonKey);
    UploadLocalData(std::string(source) + *response.user_id);
}

// There is a game on the device and one on the server: until the player has chosen, nobody is signed in.
void UserLoginEngine::OfferServersProgress(const UserLoginResponse& response)
{
    LoginEngineRecord offer;
    offer.serverLevel = response.user_info->ThreeMatchLevel;
    offer.serverCoins = response.user_info->coin;
    // Each choice holds its own copy of the response, since the reply is gone by the time the
    // player presses a button.
    offer.keepLocal = Bind(this, [response] {
        SignIn(response, "SecondLogin_CancelReplace_");
        TellLoginChanged();
        AnalyticsRecorder::RecordLoginLoadResult("0");
    });
    offer.replace = Bind(this, [this, response] {
        auto player = ProxyManager::userProxy();
        player->SaveLoginData(response);
        // Whether the server's game was taken over is read from the login state. If it was, the
        // device and the server now agree, and storing the fingerprint keeps the next upload from
        // sending the same progress back.
        if (player->IsLoginUser())
            Preferences::SetText(inCommonKey, Fingerprint(LocalProgress(player->Model())));
        else
            UIExtension::OpenUIForm(UIFormType::LoginFailDialog, LoginFailData{type});
        // Told in both cases, so listeners read the login state anew whether or not it took hold.
        TellLoginChanged();
    });
    UIExtension::OpenUIForm(UIFormType::LoginReplaceUserDataDialog, offer);
}

// --- The copy on the server

void UserLoginEngine::Started()
{
    UploadLocalData("Start");
}

void UserLoginEngine::ApplicationPaused(bool paused)
{
    // While the account is being closed, a pause must not send progress to it.
    if (paused && !isClosingAccount) UploadLocalData("OnApplicationPause");
}

void UserLoginEngine::UploadLocalData(std::string_view source)
{
    auto player = ProxyManager::userProxy();
    // Both early returns leave a report with their reason, so a skipped upload can be traced by
    // its source.
    if (!player) return RecordUserAction("UploadLocalData_NullProxy", "null", source);
    if (!player->IsLoginUser()) return RecordUserAction("UploadLocalData_NoLogin", "null", source);

    UploadUserInfoRequest request;
    request.user_info = LocalProgress(player->Model());
    std::string fingerprint = Fingerprint(request.user_info);
    // If the last successful upload held 100 coins and nothing has changed, the hashes match and
    // nothing is sent. With 120 coins the hash differs and the upload goes ahead.
    if (Preferences::GetText(inCommonKey) == fingerprint) return;
    RecordUserAction("UploadLocalData_BeforeRequest", WriteJson(request.user_info), source);
    // The source is copied into a string because the reply arrives after this function has
    // returned. `SignIn`, for one, passes a temporary that is gone by then.
    auto tell = [from = std::string(source)](std::string_view result, std::string_view reply) {
        RecordUserAction(result, reply, from);
    };
    // This function is also called without an object, so the callbacks are bound to the singleton.
    auto& self = Instance();
    NetManager::Post<UserLoginResponse>("/a/gb/open/user/info-update", request)
        .Then(Bind(&self,
                   [tell, fingerprint](const NetResponse<UserLoginResponse>& reply) {
                       // Stores the fingerprint of what was sent, not of the progress at the time
                       // of the reply, so anything gained in between still differs and goes out
                       // next time. A failed upload leaves the old fingerprint, and the next call
                       // tries again.
                       if (reply.IsSuccess()) Preferences::SetText(inCommonKey, fingerprint);
                       tell(reply.IsSuccess() ? "UploadLocalData_Request_Success" : "UploadLocalData_Request_Error",
                            Told(reply));
                   }))
        .Catch(Bind(&self, [tell](const std::string& error) { tell("UploadLocalData_Request_Error", error); }));
}

// --- Signing out

void UserLoginEngine::Logout(int sourceType, const Action<>& success, const Action<>& fail)
{
    source = sourceType;
    AnalyticsRecorder::RecordLogout(ProxyManager::userProxy()->Model().loginType.value_or(""), source);
    // Has to start while the player is still logged in, because once the login data is cleared an
    // upload returns early. Its answer isn't awaited.
    UploadLocalData("Logout");
    auto end = [success](const UserLogoutResponse& response) {
        RecordUserAction("LogoutAction_Start", "null");
        ProxyManager::userProxy()->ClearLoginData();
        if (!response.auth_token.empty()) RecordUserAction("LogoutAction_SaveToken");
        // Comes after the login data is cleared, since listeners such as the sign-in cell look up
        // the login state when they hear this.
        TellLoginChanged();
        ToastText("30122");
        success();
    };
    Leave("/a/gb/open/user/logout", Bind(this, end), fail);
    // Doesn't wait for the server's answer, so the provider is told even if the logout is refused.
    if (currentLoginManager) currentLoginManager->Logout();
}

void UserLoginEngine::Unsubscribe(const Action<>& success, const Action<>& fail)
{
    // Raised before the request leaves, so that a pause in the meantime uploads nothing. Both
    // outcomes lower it again.
    isClosingAccount = true;
    auto end = [this, success](const UserLogoutResponse& response) {
        isClosingAccount = false;
        Preferences::SetBool(closedKey, true); // should the game end here, its next start deletes the rest
        // Flushed before the login data is cleared, so the mark is already written if the game
        // stops during the steps below.
        Preferences::Flush();
        RecordUserAction("UnsubscribeAction_Start", "null");
        ProxyManager::userProxy()->ClearLoginData();
        if (!response.auth_token.empty()) RecordUserAction("UnsubscribeAction_SaveToken");
        success();
    };
    // Also runs when nobody is signed in, so the flag can't stay raised after a request that was
    // never sent.
    auto stay = [this, fail] {
        isClosingAccount = false;
        fail();
    };
    Leave("/a/gb/open/user/unsubscribe", Bind(this, end), Bind(this, stay));
}

void UserLoginEngine::Leave(std::string_view path, const Action<const UserLogoutResponse&>& end, const Action<>& fail)
{
    auto player = ProxyManager::userProxy();
    // Without a signed-in user no request is made: `fail` runs before this function returns, and
    // no toast appears.
    if (!player->IsLoginUser()) return fail();
    LogoutRequest request;
    request.login_type = player->Model().loginType.value_or("");
    auto refuse = [fail] {
        ToastText("30123");
        fail();
    };
    NetManager::Post<UserLogoutResponse>(path, request)
        .Then(Bind(this,
                   [end, refuse](const LogoutResponse& reply) {
                       // Success without data is refused as well, because `end` needs a response
                       // to read.
                       if (reply.IsSuccessWithData())
                           end(*reply.data);
                       else
                           refuse();
                   }))
        .Catch(Bind(this, refuse));
}

// --- The platform's side

void UserLoginEngine::OnAuthFail()
{
    // Unlike `FailLogin`, this reports no server error, since the sign-in failed before the server
    // was asked.
    RecordLoginResult(TypeName(), source, failed);
    UIExtension::OpenUIForm(UIFormType::LoginFailDialog, LoginFailData{type});
}

void UserLoginEngine::OnAuthCancel()
{
    // The player's own decision: it is reported as 0, and no failure dialog opens.
    RecordLoginResult(TypeName(), source, cancelled);
}

void UserLoginEngine::HandleBridgeData(std::string_view data)
{
    if (currentLoginManager) currentLoginManager->HandleBridgeData(data);
}

void UserLoginEngine::Update()
{
    if (currentLoginManager) currentLoginManager->Update();
}

std::string_view UserLoginEngine::TypeName() const
{
    if (type == LoginEngineAppleID) return "apple";
    // Types other than Apple and Facebook all report under the last name.
    return type == LoginEngineTypeFaceBook ? "facebook" : "ostro";
}

} // namespace NerioGame
