/*
 * Fetches texts in the current language and lets them take precedence over those a model brings
 * along. A good reply replaces the whole list and then raises the event; a failed one leaves the
 * earlier texts in place. `LocalizationTxt` looks its id up here at each call, so it follows the
 * newest reply.
 */
#include "game/services/net/spare/server_localization_client.h"

#include "app/localization.h"
#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view path = "/a/gb/open/localization";

// The language is read when the request is built, so each request carries the one in use at that
// moment.
struct LocalizationRequest : NetRequest
{
    FIELDS(LocalizationRequest, NetRequest, language)

    std::string language = NameOf(GameEntry::Localization()->CurrentLanguage());
};

} // namespace

std::optional<std::string> ServerLocalizationModel::LocalizationTxt() const
{
    auto* known = ServerLocalizationClient::Instance().Find(id);
    std::optional<std::string> result = known ? *known : text;
    if (!result) return std::nullopt;
    // Replacements run in order on the text changed so far, so a later holder also matches inside
    // what an earlier one put in.
    for (auto& [holder, placement] : map) {
        if (!holder.empty()) result = Replace(*result, holder, placement);
    }
    return result;
}

void ServerLocalizationClient::RequestLocalization()
{
    NetManager::Post<ServerLocalizationListData>(path, LocalizationRequest())
        .Then(Bind(this, &ServerLocalizationClient::TakeReply))
        .Catch(Bind(this, [](const std::string& error) { Log::Warning("no texts from the server: {0}", error); }));
}

void ServerLocalizationClient::TakeReply(const NetResponse<ServerLocalizationListData>& reply)
{
    if (!reply.IsSuccessWithData()) return;
    // Stored before the event, so that listeners already find the new texts. Pointers from an
    // earlier `Find` no longer hold after this.
    texts = reply.data->localization;
    EventManager::Instance().NotifyEvent(Constant::Event::ServerLanguageRequestSucceed);
}

// The first one that has a text
const std::string* ServerLocalizationClient::Find(int32_t id) const
{
    for (auto& each : texts) {
        if (each.id == id && each.text) return &*each.text;
    }
    return nullptr;
}

} // namespace NerioGame
