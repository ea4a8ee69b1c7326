#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// An advert that fills the screen, as it is remembered while it does
struct AdPersistenceInfo
{
    FIELDS(AdPersistenceInfo, void, show, type, platform, ad_space, ad_tag, tu)

    enum Type
    {
        Rewarded = 1,
        Interstitial = 2
    };

    bool show = false;
    int32_t type = 0;
    std::string platform; // its network
    std::string ad_space;
    std::string ad_tag; // its unit
    int32_t tu = 0;
};

// The publisher's ids for what the game has to offer
struct RewardedAdSpace
{
    static std::string GetId() { return "5d1f0c6a93be4e27"; }
};
struct InterstitialAdSpace
{
    static std::string GetId() { return "b80e47d2165ca39f"; }
};

// Remembers the advert on the screen, once until it has been seen and once until it is closed: after a start both tell
// whether the game ended during one.
struct AdHelper
{
    static void PersistenceAdInfo(AdPersistenceInfo::Type type, std::string_view adSpace, std::string_view unit);
    static void ClearPersistenceAdInfo(bool isSuccess);
    static void ClearPersistenceAdInfoClose();
    static void RecoardIfHasPersistence();
    static void RecoardIfHasPersistenceClose();
};

} // namespace NerioGame
