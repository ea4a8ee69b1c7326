/*
 * Keeps the list of downloaded bundles in memory and mirrors it as JSON in the preferences. The
 * constructor loads the list, offers are compared with it by resource id, and a saved bundle is
 * written back at once. Saving a bundle stops the same or an older version from being offered as
 * an update, so it belongs after the download.
 */
#include "game/data/res_bundle_info_store.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/framework/common/json_list_util.h"

namespace NerioGame {

static constexpr std::string_view storeKey = "RES_BUNDLE_INFO";

ResBundleInfoStore::ResBundleInfoStore()
{
    std::string text = Preferences::GetText(storeKey);
    if (text.empty()) return;
    try {
        // If this throws, the list stays empty and bundles compare as not there yet.
        bundles = JsonListUtil::FromJsonItems<ResBundleInfo>(text);
    } catch (const std::exception& reason) {
        Log::Error("The record of downloaded bundles can't be read and is dropped: {0}", reason.what());
    }
    std::erase_if(bundles, [](const ResBundleInfo& bundle) { return !bundle.HasPlainName(); });
}

std::vector<ResBundleInfo> ResBundleInfoStore::GetUpdatableBundles(const std::vector<ResBundleInfo>& offered) const
{
    std::vector<ResBundleInfo> updatable;
    for (const ResBundleInfo& bundle : offered) {
        if (!bundle.HasPlainName() || !bundle.HasSafeAddress())
            Log::Error("The bundle \"{0}\" from {1} is refused", bundle.Name(), bundle.resource_url);
        else if (CompareWithStored(bundle) != 0)
            updatable.push_back(bundle);
    }
    return updatable;
}

int ResBundleInfoStore::CompareWithStored(const ResBundleInfo& bundle) const
{
    auto stored = std::ranges::find(bundles, bundle.resource_id, &ResBundleInfo::resource_id);
    if (stored == bundles.end()) return 2;
    // With version 3 stored, an offered 4 gives 1, while 3 and 2 give 0 and are left out of the
    // updates.
    return stored->version < bundle.version ? 1 : 0;
}

int ResBundleInfoStore::GetStoredVersion(std::string_view fileName) const
{
    auto stored = std::ranges::find(bundles, fileName, &ResBundleInfo::resource_filename);
    return stored == bundles.end() ? -1 : stored->version;
}

void ResBundleInfoStore::SaveDownloadedBundle(const ResBundleInfo& bundle)
{
    auto stored = std::ranges::find(bundles, bundle.resource_id, &ResBundleInfo::resource_id);
    // Replacing the whole entry keeps one per id; versions are not compared here.
    if (stored == bundles.end())
        bundles.push_back(bundle);
    else
        *stored = bundle;
    Preferences::SetText(storeKey, JsonListUtil::ToJson(bundles));
}

} // namespace NerioGame
