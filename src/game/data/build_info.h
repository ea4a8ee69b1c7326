#pragma once

#include <cstdint>
#include <string>

#include "engine/core/fields.h"

namespace NerioGame {

// What this build says of itself.
struct BuildInfo
{
    FIELDS(BuildInfo, void, GameVersion, InternalGameVersion, CheckVersionUrl, StandaloneAppUrl, IosAppUrl,
           AndroidAppUrl)

    std::string GameVersion; // as players see it
    int32_t InternalGameVersion = 0;
    std::string CheckVersionUrl, StandaloneAppUrl, IosAppUrl, AndroidAppUrl;
};

} // namespace NerioGame
