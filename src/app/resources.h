#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "app/events.h"
#include "engine/assets/assets.h"
#include "engine/core/component.h"

namespace app {

enum class ResourceMode
{
    Unspecified,
    Package,
    Updatable,
    UpdatableWhilePlaying
};

// Where the game's content comes from: what ships inside, and bundles that were downloaded over it.
class Resources : public engine::Component
{
    FIELDS(Resources, Component, mode)
public:
    ResourceMode mode = ResourceMode::Package;

    std::string ReadOnlyPath() const;  // what ships
    std::string ReadWritePath() const; // where downloads go
    const std::string& CurrentVariant() const { return m_variant; }
    void SetCurrentVariant(std::string variant) { m_variant = std::move(variant); }

    using Done = engine::Action<>;
    void InitResources(Done done); // package mode
    // Reads the index of bundles. For each bundle, `usesShipped` chooses between the shipped and the downloaded copy.
    void InitResources(std::string_view indexPath, engine::Func<bool, const std::string&> usesShipped, Done done);
    int ShippedVersion(std::string_view bundle) const; // -1 = none ships
    std::vector<std::string> LoadedBundles() const;

    bool HasAsset(std::string_view path) const { return engine::Assets::Exists(path); }
    void UnloadUnused();

private:
    std::string m_variant;
    std::vector<std::string> m_bundles;
};
ENUM_NAMES(ResourceMode, Unspecified, Package, Updatable, UpdatableWhilePlaying)

struct DownloadProgress : EventArgsOf<DownloadProgress>
{
    int serialId = 0;
    std::string path, address;
    int64_t length = 0;
};
struct DownloadSucceeded : EventArgsOf<DownloadSucceeded>
{
    int serialId = 0;
    std::string path, address;
    int64_t length = 0;
};
struct DownloadFailed : EventArgsOf<DownloadFailed>
{
    int serialId = 0;
    std::string path, address, error;
};

// Downloads files into the data folder, the highest priority first. A failure is reported once, and the file can be
// added again.
class Downloads : public engine::Component
{
public:
    int Add(std::string_view path, std::string_view address, int priority = 0, engine::Any userData = {});
    bool Remove(int serialId);
    void RemoveAll(); // those that run too; no event follows

protected:
    void Update() override;

private:
    struct Task;
    std::shared_ptr<Task> Take(int serialId); // takes it off the list; null if it isn't there

    std::vector<std::shared_ptr<Task>> m_tasks;
    int m_lastSerialId = 0;
};

} // namespace app
