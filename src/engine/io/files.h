#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"

namespace engine {

// Files of the machine, by full path. Nothing raises: the result says whether a call failed, and `LastError` says why.
class Files
{
public:
    static std::string DataFolder(); // the game may write here; it exists
    static void SetDataFolder(std::string path);
    static std::string ProgramFolder();
    static std::string AssetFolder(); // what ships with the game
    static void SetAssetFolder(std::string path);

    static std::optional<std::string> Read(const std::string& path);
    // The file always holds the old or the new bytes, never a part of them: they are written to a file beside it,
    // flushed to the disk, and that file is renamed.
    static bool Write(const std::string& path, std::string_view bytes);
    static bool Append(const std::string& path, std::string_view bytes);
    static bool Rename(const std::string& from, const std::string& to); // replaces what is there
    static bool Delete(const std::string& path);                        // folders with all that is in them
    static bool CreateFolder(const std::string& path);                  // and those above it
    // Reserves the folder for this process until it ends, even by a crash. False if another process has it.
    static bool LockFolder(const std::string& path);

    static bool Exists(const std::string& path); // files and folders
    static bool IsFolder(const std::string& path);
    static std::vector<std::string> List(const std::string& folder);      // names of files and folders, in order
    static std::vector<std::string> ListFiles(const std::string& folder); // the same, without folders
    static int64_t Size(const std::string& path);                         // -1 when there is none
    static std::optional<DateTime> WriteTime(const std::string& path);    // UTC

    // For a name that comes from outside. Gives nothing if it would lead out of the folder.
    static std::optional<std::string> Join(std::string_view folder, std::string_view name);

    static std::string LastError(); // of this thread
};

} // namespace engine
