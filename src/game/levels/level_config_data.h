#pragma once

#include <cstdint>
#include <string>

#include "engine/core/component.h"
#include "engine/core/enum_names.h"
#include "engine/core/fields.h"
#include "game/services/net/net_request.h"

namespace NerioGame {

// Which folder of level files is played
enum class LevelMode : int32_t
{
    Normal,
    Hard,
    Bonus // has none
};
ENUM_NAMES(LevelMode, Normal, Hard, Bonus)

// What the server would answer about a pack of levels
struct RequestLevelConfigResult
{
    FIELDS(RequestLevelConfigResult, void, config_version, md5, link, is_new_version, exp, alg_exp)

    int32_t config_version = 0;
    std::string md5, link;
    bool is_new_version = false;
    int32_t exp = 0, alg_exp = 0;
};

struct LevelRequest : NetRequest
{
    FIELDS(LevelRequest, NetRequest, media_source, campagin)

    std::string media_source, campagin;
};

// What is stored of a pack of levels
struct LevelConfigData
{
    FIELDS(LevelConfigData, void, config_version, md5, link, period_level_id, is_new_version, exp, alg_exp)

    LevelConfigData() = default;
    explicit LevelConfigData(const RequestLevelConfigResult& result);

    int32_t config_version = 1;
    std::string md5; // of the archive; its files are unpacked into a folder of that name
    std::string link = "/game/cash/Marmo/coin/inapp/grade_config";
    int32_t period_level_id = 0; // the last level before they come again; below 1 the game's own counts
    bool is_new_version = false;
    int32_t exp = 0, alg_exp = 0;
};

// Waits for the server's answer about a pack. Nothing asks for one today.
class LevelConfigInfo : public Component
{
    FIELDS(LevelConfigInfo, Component)
public:
    void GetInfo() { StartRoutine(WaitForInfo()); }

    RequestLevelConfigResult info;
    bool got = false;
    bool isRequesting = false; // whoever sends the request lowers it with the answer

private:
    Routine WaitForInfo();
};

} // namespace NerioGame
