/*
 * Keeps the set of loaded paths: an accepted load enters its path, an unload takes it out.
 */
#include "game/data/asset_load_helper.h"

namespace NerioGame {

void AssetLoadHelper::UnloadAsset(std::string_view path)
{
    // A path is held once however often it was loaded, so the first unload releases it and a
    // second only warns.
    auto loaded = assets.find(path);
    if (loaded == assets.end()) {
        Log::Warning("AssetLoadHelper.UnloadAsset({0}) Failed for Not Exist!", path);
        return;
    }
    Assets::Unload(path);
    assets.erase(loaded);
}

bool AssetLoadHelper::Accept(bool isThere, const AssetAnswer& answer)
{
    if (!answer.error.empty())
        Log::Error("AssetLoadHelper.LoadAssetAsync({0}) Failed! {1}", answer.path, answer.error);
    else if (!isThere)
        Log::Error("AssetLoadHelper.LoadAssetAsync({0}) Result is Null!", answer.path);
    else
        assets.insert(answer.path);
    return isThere;
}

} // namespace NerioGame
