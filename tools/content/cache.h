#pragma once

#include <filesystem>
#include <string>

#include "output.h"
#include "step.h"

namespace content {

// What slow jobs made, for all checkouts on this machine. It may be emptied at any time, and never stops a build.
class Cache
{
public:
    Cache() = default; // keeps nothing
    Cache(std::filesystem::path folder, const std::filesystem::path& tool);

    bool Fetch(const Job& job, Output& output) const;
    void Keep(const Job& job, const Output& output) const;
    void DropUnused() const;

private:
    std::filesystem::path PlaceOf(const Job& job) const;

    std::filesystem::path m_folder;
    std::string m_tool; // another program may make something else of the same sources
};

} // namespace content
