/*
 * Starts loading a dictionary by name, with its path and priority filled in here and the caller's
 * user data passed along. An empty name returns before the localization is asked for anything.
 */
#include "game/data/localization_extension.h"

#include "game/data/asset_utility.h"
#include "game/framework/constant.h"

namespace NerioGame {

void LocalizationExtension::LoadDictionary(app::Localization& localization, std::string_view dictionaryName,
                                           bool fromBytes, Any userData)
{
    if (dictionaryName.empty()) return;
    localization.Load(dictionaryName, AssetUtility::GetDictionaryAsset(dictionaryName, fromBytes),
                      Constant::AssetPriority::DictionaryAsset, std::move(userData));
}

} // namespace NerioGame
