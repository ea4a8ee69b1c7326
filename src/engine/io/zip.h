#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/action.h"
#include "engine/core/date_time.h"

namespace engine {

struct ZipEntry
{
    std::string name; // "folder/file.txt"; a folder's own entry ends in "/"
    int64_t size = 0;
    DateTime time; // local

    bool IsFolder() const { return name.ends_with('/'); }
};

// Packs an archive. The file appears under its name only once `Close` has succeeded.
class ZipWriter
{
public:
    explicit ZipWriter(const std::string& path, std::string password = {});
    ~ZipWriter(); // one that wasn't closed leaves nothing behind

    bool AddFolder(const std::string& name);
    bool AddFile(const std::string& name, std::string_view bytes);
    bool Close();
    std::string Error() const;

private:
    struct Archive;
    std::unique_ptr<Archive> m_archive;
};

struct UnzipOptions
{
    std::string password = {};
    Func<bool, const ZipEntry&> wants = {};                   // files for which it returns false are left out
    Action<const ZipEntry&> onFile = {};                      // after each file that was written
    Action<const ZipEntry&, const std::string&> onError = {}; // otherwise failures are logged
};

// Unpacks an archive into a folder, some files at a time. A file that can't be written, or would lie outside of the
// folder, is reported and left out, and the others are unpacked. So is everything beyond a hundred times the archive's
// own size: only an archive made to fill a disk packs that well.
class Unzip
{
public:
    Unzip(std::string archive, std::string folder, UnzipOptions options = {});
    ~Unzip();

    bool Step(int files = 4); // false when all is done
    bool IsReadable() const;  // false: this is no archive

private:
    struct Archive;

    void Unpack(const ZipEntry& entry);

    std::unique_ptr<Archive> m_archive;
    std::string m_folder;
    UnzipOptions m_options;
    int64_t m_next = 0;
    int64_t m_room; // bytes that may still be unpacked
};

} // namespace engine
