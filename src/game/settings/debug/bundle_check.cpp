/*
 * Checks each loaded bundle that has an archive in the read-write folder: the file names in the
 * archive must equal those in its unpacked folders. Run goes through the bundles and ErrorOf
 * compares the two sets for one of them. Only names are compared, not sizes or contents, and the
 * first error ends the run.
 */
#include "game/settings/debug/bundle_check.h"

#include <algorithm>
#include <optional>
#include <set>
#include <string>

#include "engine/assets/assets.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/zip.h"
#include "game/framework/game_entry.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

namespace {

using Names = std::set<std::string>; // in small letters, from the bundle's top

struct Listing : Tracked
{
    Names names;
};

// Walks the whole archive but declines each entry, so only names are gathered. A failed read or an
// unreadable archive gives nullopt, and names found up to then are dropped.
std::optional<Names> NamesInArchive(const std::string& path)
{
    auto bytes = Files::Read(path);
    if (!bytes) return std::nullopt;
    Listing listing;
    auto note = [&](const ZipEntry& entry) {
        if (!entry.IsFolder()) listing.names.insert(ToLower(entry.name));
        return false; // nothing is unpacked
    };
    Unzip unzip(std::move(*bytes), path, {.wants = Bind(&listing, note)});
    while (unzip.Step()) {
    }
    return unzip.IsReadable() ? std::optional(listing.names) : std::nullopt;
}

void AddNamesIn(const std::string& folder, const std::string& prefix, Names& names)
{
    for (auto& name : Files::List(folder)) {
        std::string path = folder + "/" + name;
        // Folders add only to the prefix, as in the archive's listing, where they are skipped too.
        // A file "Icons/Coin.PNG" is kept as "icons/coin.png".
        if (Files::IsFolder(path))
            AddNamesIn(path, prefix + name + "/", names);
        else
            names.insert(ToLower(prefix + name));
    }
}

Names UnpackedNames(const std::string& archive)
{
    Names names;
    for (auto& folder : Assets::Folders()) {
        // The hyphen keeps an archive "home" from taking the folder "home2-1". Names from several
        // matching folders end up in one set.
        if (folder.starts_with(archive + "-")) AddNamesIn(folder, "", names);
    }
    return names;
}

// Empty when all is there
std::string ErrorOf(const std::string& bundle, const std::string& archive)
{
    auto packed = NamesInArchive(archive);
    if (!packed) return Format("Load AssetBundle({0}) Failed! abPath: ({1})", bundle, archive);
    Names unpacked = UnpackedNames(archive);
    if (unpacked.empty()) return Format("Get AssetBundle({0}) Info Failed! resourceName: ({0})", bundle);
    // Different counts get a message of their own. With 3 names on each side but one of them
    // different, the next test reports it.
    if (packed->size() != unpacked.size())
        return Format("AssetBundle({0}) Res Count Error! fileNames: {1}, setInfo: {2}", bundle, packed->size(),
                      unpacked.size());
    if (*packed != unpacked)
        return Format("AssetBundle({0}) Res Detail Error! fileNames: {1}, setInfo: {2}", bundle, packed->size(),
                      unpacked.size());
    return {};
}

void Tell(const std::string& result)
{
    Log::Info(result);
    UIManager::Toast(result);
}

} // namespace

void BundleCheck::Run()
{
    auto bundles = GameEntry::Resource()->LoadedBundles();
    if (bundles.empty()) return Tell("当前资源加载模式不是AssetBundle, 不需要检查");
    int checked = 0;
    for (auto& bundle : bundles) {
        std::string archive = GameEntry::Resource()->ReadWritePath() + "/" + bundle;
        if (!Files::Exists(archive)) continue; // it ships with the game
        if (std::string error = ErrorOf(bundle, archive); !error.empty()) {
            Log::Error("{0}", error);
            return UIManager::Toast(error);
        }
        // Counts only bundles with an archive here: of 12 loaded bundles, 4 of them without one, 8
        // are checked.
        ++checked;
    }
    Tell(Format("All AssetBundle(loaded: {0}, checked: {1}) Check Success", bundles.size(), checked));
}

} // namespace NerioGame
