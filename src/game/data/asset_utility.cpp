/*
 * Builds asset paths from short names and hands them to the loaders. The path functions put a
 * folder in front of the name and mostly an ending behind it; none of them checks that such an
 * asset exists. The sprite and template loaders take a path without ending, get the folder from
 * GetAsset and add ".png" or ".prefab" themselves, so a caller that passes the ending too would
 * get it twice.
 */
#include "game/data/asset_utility.h"

#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "game/data/asset_table.h"

namespace NerioGame {

// Shared by both of the deferred loads below.
static constexpr int priority = 100;

// With the name "Main" and the ending "csv" this gives the art folder followed by
// "DataTables/Main.csv".
static std::string InTables(std::string_view name, std::string_view ending)
{
    return Format("{0}DataTables/{1}.{2}", AssetTable::ART_RESOURCE_ASSETS_PATH, name, ending);
}

std::string AssetUtility::GetConfigAsset(std::string_view assetName, bool fromBytes)
{
    return InTables(assetName, fromBytes ? "bytes" : "csv");
}

// The text form ends in "txt" here, but in "csv" for configurations and dictionaries.
std::string AssetUtility::GetDataTableAsset(std::string_view assetName, bool fromBytes)
{
    return InTables(assetName, fromBytes ? "bytes" : "txt");
}

std::string AssetUtility::GetDictionaryAsset(std::string_view assetName, bool fromBytes)
{
    return Format("{0}Localization/{1}.{2}", AssetTable::ART_RESOURCE_ASSETS_PATH, assetName,
                  fromBytes ? "bytes" : "csv");
}

std::string AssetUtility::GetAssetTable(std::string_view assetName)
{
    return InTables(assetName, "xml");
}

std::string AssetUtility::GetFontAsset(std::string_view assetName)
{
    return Format("{0}Fonts/{1}.otf", AssetTable::ART_RESOURCE_ASSETS_PATH, assetName);
}

std::string AssetUtility::GetShaderAsset(std::string_view assetName)
{
    return Format("{0}Shader/{1}.shader", AssetTable::ART_RESOURCE_ASSETS_PATH, assetName);
}

// Starts from RESOURCE_ASSETS_PATH, unlike the art assets above.
std::string AssetUtility::GetUIPrefab(std::string_view assetName)
{
    return Format("{0}Prefabs/UI/{1}.prefab", AssetTable::RESOURCE_ASSETS_PATH, assetName);
}

std::string AssetUtility::GetAsset(std::string_view shortPath)
{
    return std::string(AssetTable::ART_RESOURCE_ASSETS_PATH).append(shortPath);
}

std::string AssetUtility::GetSpriteAsset(std::string_view shortPath)
{
    return std::string(AssetTable::SPRITE_RESOURCE_ASSETS_PATH).append(shortPath);
}

std::string AssetUtility::GetSceneAsset(std::string_view sceneName)
{
    // The ending is the name of the enumerator, so renaming that would change the path.
    return Format("Assets/Scenes/{0}.{1}", sceneName, NameOf(AssetExtension::scene));
}

Ptr<Sprite> AssetUtility::LoadSpriteSync(std::string_view shortPath)
{
    return Assets::Load<Sprite>(GetAsset(shortPath) + ".png");
}

Ptr<Template> AssetUtility::LoadGameobjecSync(std::string_view shortPath)
{
    return Assets::Load<Template>(GetAsset(shortPath) + ".prefab");
}

void AssetUtility::LoadSpriteAsset(std::string_view shortPath, Done<Sprite> done, Any userData)
{
    Assets::LoadLater<Sprite>(GetAsset(shortPath) + ".png", std::move(done), priority, std::move(userData));
}

void AssetUtility::LoadGameObjectAsync(std::string_view shortPath, Done<Template> done, Any userData,
                                       Action<const AssetAnswer&> failed)
{
    // The loader takes a single callback, so this one holds both of the caller's and picks by
    // whether a template came. They are moved in, and `done` and `failed` must not be used after
    // this.
    auto tell = [done = std::move(done), failed = std::move(failed)](Ptr<Template> prefab, const AssetAnswer& answer) {
        if (prefab)
            done(prefab, answer);
        else
            failed(answer);
    };
    Assets::LoadLater<Template>(GetAsset(shortPath) + ".prefab", Bind(&AssetTable::Instance(), std::move(tell)),
                                priority, std::move(userData));
}

} // namespace NerioGame
