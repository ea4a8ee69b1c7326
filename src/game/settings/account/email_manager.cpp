/*
 * Keeps the mark that an address was submitted, and posts an address or the player's languages to
 * the server. Both posts go through one template, which boils the reply or the failure down to a
 * bool for the caller. The mark and the posts are independent: sending an address doesn't set the
 * mark.
 */
#include "game/settings/account/email_manager.h"

#include <string>

#include "app/localization.h"
#include "app/settings.h"
#include "engine/core/enum_names.h"
#include "game/framework/game_entry.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view submittedKey = "SubmitEmail";

struct EmailGatherRequestModel : NetRequest
{
    FIELDS(EmailGatherRequestModel, NetRequest, email)

    std::string email;
};

struct ClientInfo : NetRequest
{
    // The initialisers below read the languages whenever an object is made, so each request
    // carries the current ones.
    FIELDS(ClientInfo, NetRequest, language, device_language)

    std::string language = NameOf(GameEntry::Localization()->CurrentLanguage());
    std::string device_language = NameOf(app::Localization::SystemLanguage());
};

template<class Request> void Tell(std::string_view path, const Request& request, const Action<bool>& endAction)
{
    constexpr int retries = 2;
    constexpr float secondsBetween = 2;
    using Response = NetResponse<ResponseBase>;
    // A free function has no object of its own, so the callbacks are bound to the singleton.
    auto* self = &EmailManager::Instance();
    // A reply can arrive and still be a refusal, so `Then` asks for success again, and `Catch`
    // turns a failed post into the same false.
    NetManager::Post<ResponseBase>(path, request, retries, secondsBetween,
                                   [](const Response& reply) { return reply.IsSuccess(); })
        .Then(Bind(self, [endAction](const Response& reply) { endAction(reply.IsSuccess()); }))
        .Catch(Bind(self, [endAction] { endAction(false); }));
}

} // namespace

bool EmailManager::IsSubmit()
{
    return GameEntry::Setting()->GetBool(submittedKey);
}

void EmailManager::Submited()
{
    GameEntry::Setting()->SetBool(submittedKey, true);
    // Saved at once, so that the mark doesn't depend on a later save.
    GameEntry::Setting()->Save();
}

void EmailManager::RequestEmailGatherConfig(std::string_view emailContent, const Action<bool>& endAction)
{
    EmailGatherRequestModel request;
    request.email = emailContent;
    Tell("/a/gb/open/user/info/collect", request, endAction);
}

void EmailManager::RequestAsyncClientInfo(const Action<bool>& endAction)
{
    Tell("/a/gb/open/player/updata", ClientInfo(), endAction);
}

} // namespace NerioGame
