#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/io/http.h"
#include "engine/io/json_document.h"

namespace NerioGame {

// Stands for the game's server in all that is about accounts, and answers as the real one does. It knows one player
// only, because requests don't say who asks.
class GameServer : public engine::Tracked
{
public:
    GameServer() { engine::Http::SetStandIn(engine::Bind(this, &GameServer::Answer)); }

    std::optional<engine::JsonDocument> progress; // the player's progress; empty: it knows no player yet
    int errorCode = 0;                            // in its answers
    bool saysWho = true;                          // whether an answer says whose login it was
    std::vector<std::string> calls;               // what was asked for, such as "login" or "info-update"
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
