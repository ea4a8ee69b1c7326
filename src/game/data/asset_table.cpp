/*
 * Builds the names and paths of an asset from its raw parts and finds assets by id through
 * registered providers. The providers stand in two lists, writable and read-only, and a search
 * goes through both until one of them knows the id. Registering a provider twice in a list, or
 * removing one that is in neither, throws.
 */
#include "game/data/asset_table.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace NerioGame {

namespace {

// Cuts everything up to the last "/Resources/": "Assets/GameMain/Resources/UI/Forms" becomes
// "UI/Forms". A folder without that part comes back whole.
std::string InsideResources(const std::string& folder)
{
    constexpr std::string_view root = "/Resources/";
    size_t at = folder.rfind(root);
    return at == std::string::npos ? folder : folder.substr(at + root.size());
}

void AddTo(std::vector<AssetTable::Provider>& providers, AssetTable::Provider provider, std::string_view complaint)
{
    // Compares the pointers, not what the providers contain, and looks only into the list that is
    // given.
    if (std::ranges::find(providers, provider) != providers.end()) {
        throw Error(std::string(complaint) + provider->ToString());
    }
    providers.push_back(std::move(provider));
}

} // namespace

AssetExtension ReadAssetExtension(std::string_view name)
{
    auto& all = NamesOf<AssetExtension>().All();
    // The name is expected without a dot: "PNG" gives `png`, but ".png" gives `none`.
    auto found = std::ranges::find(all, ToLower(name), &EnumName::name);
    return found == all.end() ? AssetExtension::none : static_cast<AssetExtension>(found->value);
}

AssetInfo::AssetInfo(int assetId, std::string guid, std::string nameWithoutExtension, std::string bundleName,
                     std::string resourceDir, AssetExtension extension)
    : mAssetID(assetId),
      mGUID(Replace(guid, "-", "")),
      mNameWithotExtension(std::move(nameWithoutExtension)),
      mBundleName(Replace(Replace(bundleName, "\\", "/"), "/", "_")),
      mResourceDir(std::move(resourceDir)),
      mExtension(extension)
{
    // The extension is already set by the initializer list, so `Extension()` can be used here.
    // "Login" as a prefab in "Assets/GameMain/Resources/UI" gets the name "Login.prefab", the
    // project path "Assets/GameMain/Resources/UI/Login.prefab" and the resource path "UI/Login".
    mName = mNameWithotExtension + (extension == AssetExtension::none ? "" : "." + Extension());
    mProjectPath = mResourceDir + "/" + mName;
    mResourcePath = InsideResources(mResourceDir) + "/" + mNameWithotExtension;
}

std::string AssetInfo::Extension() const
{
    return mExtension == AssetExtension::none ? "" : NameOf(mExtension);
}

std::string AssetInfo::ToString() const
{
    return Format("[AssetInfo:\n AssetID={0}, GUID={1},\n Name={2},\n NameWithoutExtension={3},\n Extension={4},\n "
                  "BundleName={5},\n ProjectPath={6},\n ResourcePath={7}\n]",
                  mAssetID, mGUID, mName, mNameWithotExtension, Extension(), mBundleName, mProjectPath, mResourcePath);
}

void AssetTable::RegisterProvider(Provider provider)
{
    AddTo(Instance().mProviders, std::move(provider), "重複註冊 AssetTableProvider : ");
}

void AssetTable::RegisterReadonlyProvider(Provider provider)
{
    AddTo(Instance().mReadonlyProviders, std::move(provider), "重複註冊唯讀的 AssetTableProvider : ");
}

void AssetTable::UnregisterProvider(const Provider& provider)
{
    // The read-only list is searched only if nothing was erased from the writable one.
    if (std::erase(Instance().mProviders, provider) || std::erase(Instance().mReadonlyProviders, provider)) return;
    throw Error("取消註冊 AssetTableProvider : " + provider->ToString() + " 但這個提供者尚未註冊");
}

bool AssetTable::IsRegisterProvider(const Provider& provider)
{
    return std::ranges::find(Instance().mProviders, provider) != Instance().mProviders.end();
}

bool AssetTable::HasAnyProvider()
{
    return !Instance().mProviders.empty() || !Instance().mReadonlyProviders.empty();
}

Ptr<const AssetInfo> AssetTable::AssetInfoByAssetID(int assetId)
{
    for (auto* providers : {&Instance().mProviders, &Instance().mReadonlyProviders}) {
        // The test comes before the subtraction: two providers are visited as 1, then 0, and an
        // empty list is skipped. The index is unsigned, so a test for `i >= 0` would never end.
        for (size_t i = providers->size(); i-- > 0;) {
            if (auto info = (*providers)[i]->AssetInfoByAssetID(assetId)) return info;
        }
    }
    return nullptr;
}

void AssetTable::Reload()
{
    for (auto* providers : {&Instance().mProviders, &Instance().mReadonlyProviders}) {
        for (size_t i = providers->size(); i-- > 0;) (*providers)[i]->Reload();
    }
}

} // namespace NerioGame
