#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/services/net/net_request.h"

namespace NerioGame {

struct ServerLocalizationPlacement
{
    FIELDS(ServerLocalizationPlacement, void, holder, placement)

    std::string holder, placement; // what is replaced, and by what
};

// A text that the server may know better.
struct ServerLocalizationModel
{
    FIELDS(ServerLocalizationModel, void, id, text, map)

    int32_t id = 0;
    std::optional<std::string> text; // while the server has none
    std::vector<ServerLocalizationPlacement> map;

    std::optional<std::string> LocalizationTxt() const;
};

struct ServerLocalizationListData
{
    FIELDS(ServerLocalizationListData, void, localization)

    std::vector<ServerLocalizationModel> localization;
};

// Texts that change without a new version. They are kept until the game ends; nothing asks for them yet.
class ServerLocalizationClient : public Singleton<ServerLocalizationClient>
{
public:
    void RequestLocalization(); // in the player's language; when they are there, `ServerLanguageRequestSucceed` tells
    const std::string* Find(int32_t id) const;

private:
    void TakeReply(const NetResponse<ServerLocalizationListData>& reply);

    std::vector<ServerLocalizationModel> texts;
};

} // namespace NerioGame
