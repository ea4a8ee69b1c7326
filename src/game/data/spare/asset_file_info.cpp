/*
 * Takes one file path apart into folder, name, ending and number. The constructor settles a single
 * spelling, and each method then cuts its answer out of that string anew, so no order of calls
 * matters.
 */
#include "game/data/spare/asset_file_info.h"

#include <algorithm>

#include "engine/core/text.h"
#include "engine/io/files.h"

namespace NerioGame {

AssetFileInfo::AssetFileInfo(std::string iPath) : mPath(Replace(iPath, "\\", "/"))
{
    std::string dataPath = Replace(Files::AssetFolder(), "\\", "/");
    // A full path loses its content folder here: with "D:/Game/Content" as that folder,
    // "D:/Game/Content/UI/a.png" becomes "Assets/UI/a.png". A path that begins with "Assets/"
    // stays.
    if (mPath.starts_with(dataPath)) mPath.replace(0, dataPath.size(), "Assets");
}

std::string AssetFileInfo::RelativeDirectory() const
{
    return mPath.substr(0, std::min(mPath.rfind('/'), mPath.size()));
}

bool AssetFileInfo::IsInResources() const
{
    std::string folder = RelativeDirectory();
    return folder.starts_with(AssetTable::RESOURCE_ASSETS_PATH) ||
           folder.starts_with(AssetTable::ART_RESOURCE_ASSETS_PATH);
}

std::string AssetFileInfo::ResourcesDirectory() const
{
    return IsInResources() ? Replace(RelativeDirectory(), "Assets/Resources/", "") : "";
}

std::string AssetFileInfo::Name() const
{
    // Without a slash `rfind` gives npos, and npos + 1 wraps round to 0, so the whole path is the
    // name.
    return mPath.substr(mPath.rfind('/') + 1);
}

std::string AssetFileInfo::NameWithoutExtension() const
{
    return Name().substr(0, Name().rfind('.'));
}

std::string AssetFileInfo::ExtensionName() const
{
    std::string ending = Name().substr(NameWithoutExtension().size());
    // ".png" loses its dot; a name without a dot leaves an empty ending, which has nothing to cut.
    return ending.size() < 2 ? ending : ending.substr(1);
}

AssetExtension AssetFileInfo::Kind() const
{
    return ReadAssetExtension(ExtensionName());
}

int32_t AssetFileInfo::HashNumber() const
{
    std::string name = NameWithoutExtension();
    size_t hash = name.find('#');
    int32_t number = -1;
    // No '#' and an unreadable number both end as -1.
    return hash != std::string::npos && ReadNumber(name.substr(hash + 1), number) ? number : -1;
}

std::string AssetFileInfo::ResourceIdPrefix() const
{
    if (!IsInResources() || HashNumber() == -1) return "";
    return Replace(Replace(RelativeDirectory(), AssetTable::ART_RESOURCE_ASSETS_PATH, ""), "/", "_");
}

} // namespace NerioGame
