#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json.hpp>

namespace content {

using Json = nlohmann::ordered_json;

// Bad content. The message reads "file:line: error: reason", as a compiler writes it.
class ContentError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

// One file below assets/.
struct Source
{
    std::string path; // below assets/, with forward slashes: "Icons/coin.svg"
    std::string file; // as messages name it
    std::string text;
    std::vector<std::string> origins = {}; // of a file that the build writes: where each of its lines comes from

    std::string Folder() const; // "Icons"
    std::string Name() const;   // "Icons/coin"
    std::string Stem() const;   // "coin"
    int Id() const;             // the number after '#' in the file's name, 0 without one
    int Part() const;           // of the story: 3 for "Story/part-03.txt", 0 for what belongs to none
    bool Ships() const;         // what lies below Tests/ doesn't: tests see it in the place of the rest
    std::string Place() const;  // the path without "Tests/"

    std::string At(size_t offset) const;                                         // "file:line"
    std::string Blame(size_t offset, const std::string& reason) const;           // the message of a `ContentError`
    std::string BlameAt(std::string_view word, const std::string& reason) const; // the line where it first stands
    [[noreturn]] void Fail(size_t offset, const std::string& reason) const;
    [[noreturn]] void FailAt(std::string_view word, const std::string& reason) const;
};

Json ReadJson(const Source& source);
std::string ReadAll(const std::filesystem::path& file);

class SourceTree
{
public:
    explicit SourceTree(const std::filesystem::path& root);
    void Add(std::vector<Source> written); // before anybody looks at the others

    const std::vector<Source>& Files() const { return m_files; } // in order of their paths
    const Source* Find(std::string_view path) const;
    std::vector<const Source*> In(std::string_view folder, std::string_view ending) const; // subfolders too

private:
    std::vector<Source> m_files;
};

} // namespace content
