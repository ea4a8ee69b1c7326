/*
 * Thin helpers over `Files` for code that works with whole file paths.
 */
#pragma once

#include <string>
#include <string_view>

#include "engine/io/files.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct FileHelper
{
    static void EnsureDirectoryForFile(const std::string& path)
    {
        size_t slash = path.rfind('/');
        // "a/b/c.txt" creates "a/b"; "c.txt" and "/c.txt" name no folder that would have to be
        // made.
        if (slash != std::string::npos && slash > 0) Files::CreateFolder(path.substr(0, slash));
    }
    static bool FileExists(const std::string& path) { return Files::Exists(path) && !Files::IsFolder(path); }
    static bool WriteBytes(const std::string& path, std::string_view bytes) { return Files::Write(path, bytes); }
};

} // namespace NerioGame
