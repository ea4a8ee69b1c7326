#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/record.h"
#include "engine/io/zip.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Follows the packing of an archive
struct ZipCallback : Record
{
    virtual bool OnPreZip(const ZipEntry& /*entry*/) { return true; } // false leaves it out
    virtual void OnPostZip(const ZipEntry& /*entry*/) {}
    virtual void OnFinished(bool /*result*/) {}
};

// Follows its unpacking
struct UnzipCallback : Record
{
    virtual bool OnPreUnzip(const ZipEntry& /*entry*/) { return true; }
    virtual void OnPostUnzip(const ZipEntry& /*entry*/) {} // files only
    virtual void OnFinished(bool /*result*/) {}
};

// Packs files and folders at once, and unpacks over several frames. No password: the archive is open.
class ZipUtility
{
public:
    using Packing = std::shared_ptr<ZipCallback>;
    using Unpacking = std::shared_ptr<UnzipCallback>;

    // False when anything could not be packed.
    static bool Zip(const std::vector<std::string>& fileOrDirectoryArray, const std::string& outputPathName,
                    const std::string& passward = {}, const Packing& zipCallback = {});
    static bool ZipDirectory(const std::string& path, const std::string& parentRelPath, ZipWriter& zipOutputStream,
                             const Packing& zipCallback);
    static bool ZipFile(const std::string& filePathName, const std::string& parentRelPath, ZipWriter& zipOutputStream,
                        const Packing& zipCallback);

    // True when it has begun. The callback hears how it ended.
    static bool UnzipFile(std::optional<std::string> fileBytes, const std::string& outputPath,
                          const std::string& password = {}, const Unpacking& unzipCallback = {});
};

} // namespace NerioGame
