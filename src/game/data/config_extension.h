/*
 * Declares one call that loads a configuration by name, from text or binary form.
 */
#pragma once

#include <string_view>

#include "app/config.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct ConfigExtension
{
    static void LoadConfig(app::Config& config, std::string_view configName, bool fromBytes, Any userData = {});
};

} // namespace NerioGame
