#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/io/http.h"
#include "engine/io/json_document.h"

namespace NerioGame {

// The game's server as far as accounts go. It speaks as the real one does and knows one player, because requests don't
// say who asks.
class GameServer : public engine::Tracked
{
public:
    GameServer() { engine::Http::SetStandIn(engine::Bind(this, &GameServer::Answer)); }

    std::optional<engine::JsonDocument> progress; // what it keeps of the player; nothing: it has never seen one
    int errorCode = 0;                            // of its answers
    bool saysWho = true;                          // whose login it was
    std::vector<std::string> calls;               // "login", "info-update"
    engine::JsonDocument lastRequest;

private:
    engine::HttpAnswer Answer(const engine::HttpRequest& request)
    {
        constexpr std::string_view users = "https://api.nerio.example/a/gb/open/user/";
        if (!request.url.starts_with(users)) return {};
        std::string call = request.url.substr(users.size());
        calls.push_back(call);
        lastRequest = engine::ParseJson(request.body);
        engine::JsonDocument reply = {{"error_code", errorCode}, {"msg", ""}};
        if (errorCode == 0) reply["data"] = DataFor(call);
        return {.status = 200, .body = engine::WriteJson(reply)};
    }

    engine::JsonDocument DataFor(const std::string& call)
    {
        if (call == "login") {
            engine::JsonDocument data = {{"auth_token", "secret"},
                                         {"login_status", progress ? 2 : 1},
                                         {"login_type", lastRequest["login_type"]},
                                         {"user_id", "u7"}};
            if (!saysWho) data.erase("user_id");
            if (progress) data["user_info"] = *progress;
            return data;
        }
        if (call == "info-update") progress = lastRequest["user_info"];
        if (call == "unsubscribe") progress.reset();
        return {{"auth_token", ""}};
    }
};

} // namespace NerioGame
