/*
 * Describes assets by id and declares the table that finds them. An `AssetInfo` works out its
 * paths once, when it is made, and is handed out as constant. The table stores no records itself:
 * it passes each question to its providers, which must be registered before a search can find
 * anything.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/enum_names.h"
#include "engine/core/ref.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// The names double as the extensions, in lower case and without a dot. A new one must also be
// entered in `ENUM_NAMES` below, or `ReadAssetExtension` won't find it.
enum class AssetExtension
{
    none,
    meta,
    prefab,
    asset,
    bytes,
    txt,
    xml,
    anim,
    controller,
    mat,
    otf,
    ttf,
    shader,
    fbx,
    scene,
    png,
    tga,
    jpg,
    jpeg,
    exr,
    ogg,
    mp3,
    wav
};
ENUM_NAMES(AssetExtension, none, meta, prefab, asset, bytes, txt, xml, anim, controller, mat, otf, ttf, shader, fbx,
           scene, png, tga, jpg, jpeg, exr, ogg, mp3, wav)
AssetExtension ReadAssetExtension(std::string_view name); // in any letters; `none` for what no asset has

// Where the asset of an id lies.
class AssetInfo
{
public:
    // `resourceDir` comes without a slash at its end, because one is added before the name. Dashes
    // are taken out of the guid, and slashes of both kinds in the bundle name become "_".
    AssetInfo(int assetId, std::string guid, std::string nameWithoutExtension, std::string bundleName,
              std::string resourceDir, AssetExtension extension);

    int AssetID() const { return mAssetID; }
    const std::string& GUID() const { return mGUID; }
    const std::string& NameWithoutExtension() const { return mNameWithotExtension; }
    const std::string& BundleName() const { return mBundleName; }
    const std::string& ResourceDir() const { return mResourceDir; }
    const std::string& Name() const { return mName; }
    const std::string& ProjectPath() const { return mProjectPath; }   // what the resource manager loads
    const std::string& ResourcePath() const { return mResourcePath; } // inside the built-in resources
    // Without the dot, and empty for `none`.
    std::string Extension() const;
    std::string ToString() const;

private:
    int mAssetID;
    std::string mGUID, mNameWithotExtension, mBundleName, mResourceDir;
    AssetExtension mExtension;
    // Derived from the fields above in the constructor. There are no setters, so they can't fall
    // out of step.
    std::string mName, mProjectPath, mResourcePath;
};

class IAssetTableProvider
{
public:
    virtual ~IAssetTableProvider() = default;
    // Null for an unknown id, which makes the table ask the next provider.
    virtual Ptr<const AssetInfo> AssetInfoByAssetID(int assetId) = 0;
    virtual int AssetCount() const = 0;
    virtual void Reload() = 0;
    virtual std::string ToString() const = 0;
};

// Finds assets by id. Writable providers are asked before the read-only ones, the last registered first.
class AssetTable : public Singleton<AssetTable>
{
public:
    static constexpr bool outlivesPlayer = true;

    static constexpr std::string_view RESOURCE_PATH = "Assets/GameMain/";
    static constexpr std::string_view RESOURCE_BASE = "Resources";
    static constexpr std::string_view ART_RESOURCE_ASSETS_PATH = "Assets/GameMain/ArtResources/";
    static constexpr std::string_view RESOURCE_ASSETS_PATH = "Assets/GameMain/Resources/";
    static constexpr std::string_view SPRITE_RESOURCE_ASSETS_PATH = "Assets/GameMain/Sprite/";

    using Provider = std::shared_ptr<IAssetTableProvider>;
    static void RegisterProvider(Provider provider);
    static void RegisterReadonlyProvider(Provider provider);
    static void UnregisterProvider(const Provider& provider);
    static bool IsRegisterProvider(const Provider& provider);
    static bool HasAnyProvider();
    // Null if no provider knows the id.
    static Ptr<const AssetInfo> AssetInfoByAssetID(int assetId);
    static void Reload();

private:
    // In the order of registration, which the search runs through backwards. The table shares
    // ownership, so a provider lives at least until it is unregistered.
    std::vector<Provider> mProviders, mReadonlyProviders;
};

} // namespace NerioGame
