#pragma once

#include <string_view>

#include "app/config.h"

namespace NerioGame {

struct ConfigExtension
{
    static void LoadConfig(app::Config& config, std::string_view configName, bool fromBytes, engine::Any userData = {});
};

} // namespace NerioGame
