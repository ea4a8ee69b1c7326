/*
 * Starts loading a configuration by name, with its path and priority filled in here; an empty name
 * is dropped without a message.
 */
#include "game/data/config_extension.h"

#include "game/data/asset_utility.h"
#include "game/framework/constant.h"

namespace NerioGame {

void ConfigExtension::LoadConfig(app::Config& config, std::string_view configName, bool fromBytes, Any userData)
{
    if (configName.empty()) return;
    config.Load(configName, AssetUtility::GetConfigAsset(configName, fromBytes), Constant::AssetPriority::ConfigAsset,
                std::move(userData));
}

} // namespace NerioGame
