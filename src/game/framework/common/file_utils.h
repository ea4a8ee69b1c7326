#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Texts that ship with the game, and the records in them. A folder's files are ordered by the numbers that are their
// names.
struct FileUtils
{
    // Raises when a value doesn't fit its field.
    template<class T> static T LoadJsonFile(std::string_view path)
    {
        try {
            return LoadJsonText<T>(TextAt(path));
        } catch (const std::exception& reason) {
            throw Error(Format("{0}: {1}", path, reason.what()));
        }
    }
    template<class T> static T LoadJsonText(std::string_view text)
    {
        T record{};
        ReadJsonStrictly(text, record);
        return record;
    }

    static bool FileExists(std::string_view path);
    static std::vector<std::string> SortDirFile(std::string_view dirPath); // names without endings
    static std::string GetLastFileInDir(std::string_view dirPath);
    static std::string GetNextFileInDir(std::string_view dirPath, std::string_view fileName); // the last stays
    // The one before; the first stays.
    static std::string GetLastFileNameInDir(std::string_view dirPath, std::string_view fileName);

private:
    static std::string TextAt(std::string_view path);
};

} // namespace NerioGame
