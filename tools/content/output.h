#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "source.h"

namespace content {

// Where jobs put their files. Paths start with one of the two folders.
inline constexpr std::string_view gameFolder = "content/";        // what the game loads
inline constexpr std::string_view testsFolder = "content-tests/"; // what only tests load beside it
inline constexpr std::string_view partsFolder = "content-parts/"; // what a later step joins

inline std::string FolderFor(const Source& source)
{
    return std::string(source.Ships() ? gameFolder : testsFolder);
}

class Output
{
public:
    explicit Output(std::filesystem::path root) : m_root(std::move(root)) {}

    // Nobody ever sees half a file: it appears whole or not at all.
    void Write(const std::string& path, std::string_view bytes);
    std::string Read(const std::string& path) const;
    bool Has(const std::string& path) const;
    void Remove(const std::string& path) const;

    const std::vector<std::string>& Written() const { return m_written; }

private:
    std::filesystem::path m_root;
    std::vector<std::string> m_written;
};

} // namespace content
