#pragma once

#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/render/texture.h"

namespace NerioGame {

// Where each kind of asset lies, and the usual ways to load one. Short paths start below
// "Assets/GameMain/ArtResources/" and have no ending.
struct AssetUtility
{
    static std::string GetConfigAsset(std::string_view assetName, bool fromBytes);
    static std::string GetDataTableAsset(std::string_view assetName, bool fromBytes);
    static std::string GetDictionaryAsset(std::string_view assetName, bool fromBytes);
    static std::string GetAssetTable(std::string_view assetName);
    static std::string GetFontAsset(std::string_view assetName);
    static std::string GetShaderAsset(std::string_view assetName);
    static std::string GetUIPrefab(std::string_view assetName);
    static std::string GetAsset(std::string_view shortPath);       // with its ending
    static std::string GetSpriteAsset(std::string_view shortPath); // below "Assets/GameMain/Sprite/", with its ending
    static std::string GetSceneAsset(std::string_view sceneName);

    // At once; nothing when there is none of that kind.
    static engine::Ptr<engine::Sprite> LoadSpriteSync(std::string_view shortPath);
    static engine::Ptr<engine::Template> LoadGameobjecSync(std::string_view shortPath);
    template<class T> static engine::Ptr<T> LoadAssetSync(std::string_view shortPath)
    {
        return engine::Assets::Load<T>(GetAsset(shortPath));
    }

    template<class T> using Done = engine::Action<engine::Ptr<T>, const engine::AssetAnswer&>;
    static void LoadSpriteAsset(std::string_view shortPath, Done<engine::Sprite> done, engine::Any userData = {});
    // Nothing is called when it fails.
    static void LoadGameObjectAsync(std::string_view shortPath, Done<engine::Template> done = {},
                                    engine::Any userData = {});
};

} // namespace NerioGame
