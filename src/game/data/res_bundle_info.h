#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"

namespace NerioGame {

// A bundle of content as the server offers it, and as the device remembers it.
struct ResBundleInfo
{
    FIELDS(ResBundleInfo, void, resource_id, resource_url, resource_type, resource_filename, version, resource_size)

    int32_t resource_id = 0;
    std::string resource_url, resource_type, resource_filename;
    int32_t version = 0;       // larger is newer
    int64_t resource_size = 0; // bytes

    const std::string& Name() const { return resource_filename; }
    std::string DownloadPath() const;
    // Both come from outside: the name must not lead anywhere, and nobody may change the file on its way.
    bool HasPlainName() const;
    bool HasSafeAddress() const;
};

// The server's answer to a question for content.
struct ResBundleListData
{
    FIELDS(ResBundleListData, void, data, recommended_app_version)

    std::vector<ResBundleInfo> data;
    int32_t recommended_app_version = 0;
};

} // namespace NerioGame
