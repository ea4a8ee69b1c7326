#pragma once

#include <string_view>
#include <vector>

#include "game/data/res_bundle_info.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Which bundles were downloaded and installed on this device, and in which version.
class ResBundleInfoStore : public LazySingleton<ResBundleInfoStore>
{
public:
    std::vector<ResBundleInfo> GetUpdatableBundles(const std::vector<ResBundleInfo>& offered) const;
    int CompareWithStored(const ResBundleInfo& bundle) const; // 0: not newer, 1: newer, 2: not there yet
    int GetStoredVersion(std::string_view fileName) const;    // -1 = none
    void SaveDownloadedBundle(const ResBundleInfo& bundle);

private:
    friend class LazySingleton<ResBundleInfoStore>;
    ResBundleInfoStore();

    std::vector<ResBundleInfo> bundles;
};

} // namespace NerioGame
