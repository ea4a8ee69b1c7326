/*
 * Finds out from a JSON index which asset bundles exist and makes the downloaded ones usable.
 * Downloaded archives are unpacked on a background thread, each into a folder named after its
 * version, and the folders are then added to the assets on the main thread before the caller's
 * callback runs. A bundle that fails is logged and left out, and the others go on. The shipped
 * bundles need no unpacking, so for them only the names are noted.
 */
#include "app/resources.h"

#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/zip.h"

namespace app {

using namespace engine;

namespace {

constexpr std::string_view indexName = "AssetsRelation.dat";

// What an index says of the bundles: their file names and versions.
struct BundleIndex
{
    struct Bundle
    {
        FIELDS(Bundle, void, name, version)
        std::string name;
        int version = 0;
    };
    FIELDS(BundleIndex, void, bundles)
    std::vector<Bundle> bundles;
};

// A missing file gives an empty index without a word, and a malformed one is logged. Neither
// throws, so callers simply loop over what there is.
BundleIndex ReadIndex(const std::string& path)
{
    BundleIndex index;
    auto text = Files::Read(path);
    if (!text) return index;
    try {
        ReadJson(*text, index);
    } catch (const std::exception& reason) {
        Log::Error("The bundle index {0} can't be read: {1}", path, reason.what());
    }
    return index;
}

struct Unpacked : Tracked
{
    std::string error; // of the last file that failed
};

// Returns an empty string on success. Unpacking goes on after a file has failed, and the last
// error is the one reported.
std::string Unpack(const std::string& archive, const std::string& folder)
{
    auto bytes = Files::Read(archive);
    if (!bytes) return Files::LastError();
    Unpacked unpacked;
    auto note = [&](const ZipEntry& entry, const std::string& error) { unpacked.error = entry.name + ": " + error; };
    Unzip unzip(std::move(*bytes), folder, {.onError = Bind(&unpacked, note)});
    while (unzip.Step()) {
    }
    return unzip.IsReadable() ? unpacked.error : "it is no archive";
}

void DeleteOtherVersions(const std::string& archive, int version)
{
    size_t slash = archive.rfind('/');
    // For the archive "data/ui" the prefix is "ui-". With version 3 in use, the folder "data/ui-2"
    // is deleted, while "ui-3" and "ui-extra" stay.
    std::string parent = archive.substr(0, slash), prefix = archive.substr(slash + 1) + "-";
    for (const std::string& name : Files::List(parent)) {
        int other;
        bool isVersion = name.starts_with(prefix) && ReadNumber(std::string_view(name).substr(prefix.size()), other);
        std::string path = parent + "/" + name;
        if (isVersion && other != version && Files::IsFolder(path)) Files::Delete(path);
    }
}

// A downloaded bundle is an archive; its content is unpacked beside it once. One that doesn't unpack whole isn't used.
std::optional<std::string> UnpackedFolder(const std::string& root, const BundleIndex::Bundle& bundle)
{
    auto archive = Files::Join(root, bundle.name);
    if (!archive) {
        Log::Error("The bundle \"{0}\" would lead out of the data folder and is refused", bundle.name);
        return std::nullopt;
    }
    std::string folder = Format("{0}-{1}", *archive, bundle.version);
    // A folder gets this name only by the rename below, after everything was unpacked, so its
    // presence means that the work is done.
    if (Files::IsFolder(folder)) return folder;
    std::string unfinished = folder + ".part";
    // Clears what an interrupted run may have left, so that old files don't mix with the new ones.
    Files::Delete(unfinished);
    std::string error = Unpack(*archive, unfinished);
    if (error.empty() && !Files::Rename(unfinished, folder)) error = Files::LastError();
    if (!error.empty()) {
        Log::Error("The bundle \"{0}\" can't be used: {1}", bundle.name, error);
        Files::Delete(unfinished);
        return std::nullopt;
    }
    // The older versions go only once the new one is in place; a failed update returns earlier and
    // keeps them.
    DeleteOtherVersions(*archive, bundle.version);
    return folder;
}

} // namespace

std::string Resources::ReadOnlyPath() const
{
    return Files::AssetFolder();
}

std::string Resources::ReadWritePath() const
{
    return Files::DataFolder();
}

void Resources::InitResources(Done done)
{
    m_bundles.clear();
    for (auto& bundle : ReadIndex(ReadOnlyPath() + "/" + std::string(indexName)).bundles)
        m_bundles.push_back(bundle.name);
    MainThread::Post([done] { done(); });
}

void Resources::InitResources(std::string_view indexPath, Func<bool, const std::string&> usesShipped, Done done)
{
    m_bundles.clear();
    std::vector<BundleIndex::Bundle> downloaded;
    for (auto& bundle : ReadIndex(std::string(indexPath)).bundles) {
        // Each bundle in the index is listed, also one that then fails to unpack.
        m_bundles.push_back(bundle.name);
        // `usesShipped` is asked here, on the calling thread, and not in the background. A bundle
        // for which it says yes is not unpacked.
        if (!usesShipped(bundle.name)) downloaded.push_back(bundle);
    }
    // The task holds copies and not `this`, so it doesn't depend on this component while it runs.
    Background::Run([downloaded, done, root = ReadWritePath()] {
        std::vector<std::string> folders;
        for (auto& bundle : downloaded) {
            if (auto folder = UnpackedFolder(root, bundle)) folders.push_back(*folder);
        }
        MainThread::Post([folders, done] {
            // The folders are added in the order of the index and before `done`, which can
            // therefore load from them already. It is called even if no bundle could be unpacked,
            // and isn't told of failures.
            for (auto& folder : folders) Assets::AddFolder(folder);
            done();
        });
    });
}

int Resources::ShippedVersion(std::string_view bundle) const
{
    // The index is read from the file at each call, so keep the result if it is needed often. An
    // unknown bundle gives -1.
    for (auto& each : ReadIndex(ReadOnlyPath() + "/" + std::string(indexName)).bundles) {
        if (each.name == bundle) return each.version;
    }
    return -1;
}

std::vector<std::string> Resources::LoadedBundles() const
{
    return m_bundles;
}

void Resources::UnloadUnused()
{
    Assets::ReleaseUnused();
}

REGISTER_TYPE(Resources);

} // namespace app
