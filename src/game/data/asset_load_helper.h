#pragma once

#include <set>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Keeps large assets, such as parts of the story, in memory until `UnloadAsset`.
class AssetLoadHelper : public Singleton<AssetLoadHelper>
{
public:
    template<class T> Ptr<T> LoadAssetSync(std::string_view path)
    {
        auto asset = Assets::Load<T>(path);
        if (asset)
            assets.emplace(path);
        else
            Log::Error("AssetLoadHelper.LoadAssetSync({0}) Failed!", path);
        return asset;
    }
    // `done` or `failed` comes in a later frame, even if the asset is in memory.
    template<class T> void LoadAssetAsync(std::string_view path, Action<Ptr<T>> done = {}, Action<> failed = {});
    void UnloadAsset(std::string_view path);

private:
    bool Accept(bool isThere, const AssetAnswer& answer);

    std::set<std::string, std::less<>> assets;
};

template<class T> void AssetLoadHelper::LoadAssetAsync(std::string_view path, Action<Ptr<T>> done, Action<> failed)
{
    auto finish = [this, done = std::move(done), failed = std::move(failed)](Ptr<T> asset, const AssetAnswer& answer) {
        if (Accept(static_cast<bool>(asset), answer))
            done(asset);
        else
            failed();
    };
    Assets::LoadLater<T>(path, Bind(this, std::move(finish)));
}

} // namespace NerioGame
