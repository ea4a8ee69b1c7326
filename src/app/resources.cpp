#include "app/resources.h"

#include "engine/core/log.h"
#include "engine/core/main_thread.h"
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

// A downloaded bundle is an archive; its content is unpacked beside it once.
std::optional<std::string> UnpackedFolder(const std::string& root, const BundleIndex::Bundle& bundle)
{
    auto archive = Files::Join(root, bundle.name);
    if (!archive || !Files::Exists(*archive)) {
        Log::Error("The bundle \"{0}\" isn't there", bundle.name);
        return std::nullopt;
    }
    std::string folder = Format("{0}-{1}", *archive, bundle.version);
    if (Files::Exists(folder)) return folder;
    std::string unfinished = folder + ".part";
    Files::Delete(unfinished);
    Unzip unzip(*archive, unfinished);
    if (!unzip.IsReadable()) {
        Log::Error("The bundle \"{0}\" is no archive", bundle.name);
        return std::nullopt;
    }
    while (unzip.Step()) {
    }
    Files::Rename(unfinished, folder);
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
        m_bundles.push_back(bundle.name);
        if (!usesShipped(bundle.name)) downloaded.push_back(bundle);
    }
    Background::Run([downloaded, done, root = ReadWritePath()] {
        std::vector<std::string> folders;
        for (auto& bundle : downloaded) {
            if (auto folder = UnpackedFolder(root, bundle)) folders.push_back(*folder);
        }
        MainThread::Post([folders, done] {
            for (auto& folder : folders) Assets::AddFolder(folder);
            done();
        });
    });
}

int Resources::ShippedVersion(std::string_view bundle) const
{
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
