#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"

namespace engine {

// Files of the machine, by full path. What fails says so, and `LastError` says why; nothing raises.
class Files
{
public:
    static std::string DataFolder(); // the game may write here; it exists
    static void SetDataFolder(std::string path);
    static std::string ProgramFolder();
    static std::string AssetFolder(); // what ships with the game
    static void SetAssetFolder(std::string path);

    static std::optional<std::string> Read(const std::string& path);
    // Old or new, never half: written beside, brought to the disk, renamed.
    static bool Write(const std::string& path, std::string_view bytes);
    static bool Append(const std::string& path, std::string_view bytes);
    static bool Rename(const std::string& from, const std::string& to); // replaces what is there
    static bool Delete(const std::string& path);                        // folders with all that is in them
    static bool CreateFolder(const std::string& path);                  // and those above it
    // For this process until it ends, in whatever way. False when another one has it.
    static bool LockFolder(const std::string& path);

    static bool Exists(const std::string& path); // files and folders
    static bool IsFolder(const std::string& path);
    static std::vector<std::string> List(const std::string& folder);      // names of files and folders, in order
    static std::vector<std::string> ListFiles(const std::string& folder); // the same, without folders
    static int64_t Size(const std::string& path);                         // -1 when there is none
    static std::optional<DateTime> WriteTime(const std::string& path);    // UTC

    // A name that comes from outside; nothing when it would lead out of the folder.
    static std::optional<std::string> Join(std::string_view folder, std::string_view name);

    static std::string LastError(); // of this thread
};

} // namespace engine
