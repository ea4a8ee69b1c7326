/*
 * Finds and loads files that ship with the game through Assets, and steps through a folder by its
 * numbered names. SortDirFile builds the ordered list, and the last, next and previous lookups
 * each list the folder anew and pick by position. TextAt feeds the JSON readers declared in the
 * header.
 */
#include "game/framework/common/file_utils.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/text.h"

namespace NerioGame {

namespace {

// A name that ReadNumber refuses counts as 0 and so sorts ahead of positive numbers.
int32_t NumberOf(const std::string& name)
{
    int32_t number = 0;
    return ReadNumber(name, number) ? number : 0;
}

} // namespace

bool FileUtils::FileExists(std::string_view path)
{
    return !Assets::FileOf(path).empty();
}

std::vector<std::string> FileUtils::SortDirFile(std::string_view dirPath)
{
    std::vector<std::string> names;
    for (const std::string& path : Assets::List(dirPath)) {
        std::string name = path.substr(path.rfind('/') + 1);
        // Only the last ending goes: "12.a.json" becomes "12.a", and a name without a dot stays
        // whole.
        names.push_back(name.substr(0, name.rfind('.')));
    }
    // By number "9" comes before "10", which text order would reverse. Stable, so equal numbers
    // keep the order in which Assets listed them.
    std::ranges::stable_sort(names, {}, NumberOf);
    return names;
}

std::string FileUtils::GetLastFileInDir(std::string_view dirPath)
{
    auto names = SortDirFile(dirPath);
    return names.empty() ? "" : names.back();
}

std::string FileUtils::GetNextFileInDir(std::string_view dirPath, std::string_view fileName)
{
    auto names = SortDirFile(dirPath);
    auto at = std::ranges::find(names, fileName);
    // An unknown name starts over at the first file.
    if (at == names.end()) return names.empty() ? "" : names.front();
    return at + 1 == names.end() ? *at : at[1];
}

std::string FileUtils::GetLastFileNameInDir(std::string_view dirPath, std::string_view fileName)
{
    auto names = SortDirFile(dirPath);
    auto at = std::ranges::find(names, fileName);
    // A name that isn't in the folder comes back unchanged too.
    return at == names.begin() || at == names.end() ? std::string(fileName) : at[-1];
}

std::string FileUtils::TextAt(std::string_view path)
{
    auto file = Assets::Load<BytesAsset>(path);
    if (!file) throw Error("there is no such file");
    return file->Text();
}

} // namespace NerioGame
