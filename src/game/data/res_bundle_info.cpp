/*
 * Builds the local path of a bundle and checks its name and address.
 */
#include "game/data/res_bundle_info.h"

#include "game/data/build_settings.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

std::string ResBundleInfo::DownloadPath() const
{
    return GameEntry::Resource()->ReadWritePath() + "/" + resource_filename;
}

bool ResBundleInfo::HasPlainName() const
{
    const std::string& name = resource_filename;
    // Two dots in a row are refused anywhere, so "a..b" fails and "a.b" passes.
    return !name.empty() && name != "." && name.find("..") == name.npos && name.find_first_of("/\\:") == name.npos;
}

bool ResBundleInfo::HasSafeAddress() const
{
    if (resource_url.starts_with("https://")) return true;
    // The colon ends the host name, so a longer host that begins alike does not match.
    return BuildSettings::isForDevelopers &&
           (resource_url.starts_with("http://localhost:") || resource_url.starts_with("http://127.0.0.1:"));
}

} // namespace NerioGame
