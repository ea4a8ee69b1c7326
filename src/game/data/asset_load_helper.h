#pragma once

#include <set>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Keeps large assets, such as parts of the story, until somebody says that they are done with.
class AssetLoadHelper : public Singleton<AssetLoadHelper>
{
public:
    template<class T> engine::Ptr<T> LoadAssetSync(std::string_view path)
    {
        auto asset = engine::Assets::Load<T>(path);
        if (asset)
            m_loaded.emplace(path);
        else
            engine::Log::Error("AssetLoadHelper.LoadAssetSync({0}) Failed!", path);
        return asset;
    }
    // Calls back at once when the asset is there; never without one.
    template<class T> void LoadAssetAsync(std::string_view path, engine::Action<engine::Ptr<T>> done = {});
    void UnloadAsset(std::string_view path);

private:
    bool Accept(bool isThere, const engine::AssetAnswer& answer);

    std::set<std::string, std::less<>> m_loaded;
};

template<class T> void AssetLoadHelper::LoadAssetAsync(std::string_view path, engine::Action<engine::Ptr<T>> done)
{
    if (m_loaded.contains(path)) return done(engine::Assets::Load<T>(path));
    auto finish = [this, done = std::move(done)](engine::Ptr<T> asset, const engine::AssetAnswer& answer) {
        if (Accept(static_cast<bool>(asset), answer)) done(asset);
    };
    engine::Assets::LoadLater<T>(path, engine::Bind(this, std::move(finish)));
}

} // namespace NerioGame
