#pragma once

#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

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
    static Ptr<Sprite> LoadSpriteSync(std::string_view shortPath);
    static Ptr<Template> LoadGameobjecSync(std::string_view shortPath);
    template<class T> static Ptr<T> LoadAssetSync(std::string_view shortPath)
    {
        return Assets::Load<T>(GetAsset(shortPath));
    }

    template<class T> using Done = Action<Ptr<T>, const AssetAnswer&>;
    static void LoadSpriteAsset(std::string_view shortPath, Done<Sprite> done, Any userData = {});
    // `done` comes only with a template; `failed` says why there is none.
    static void LoadGameObjectAsync(std::string_view shortPath, Done<Template> done = {}, Any userData = {},
                                    Action<const AssetAnswer&> failed = {});
};

} // namespace NerioGame
