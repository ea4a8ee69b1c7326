#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "cache.h"
#include "step.h"

namespace content {

// Runs all steps over a folder of sources. What was made last time, and from what, stands in a manifest beside the
// results; files that nothing makes any more are removed.
class Compiler
{
public:
    Compiler(std::filesystem::path sources, std::filesystem::path output, Cache cache = {});

    int Run(const std::vector<std::unique_ptr<Step>>& steps); // how many made something here; raises all errors as one

private:
    struct Made
    {
        std::string key;
        std::vector<std::string> files;
    };

    int Run(const std::vector<Job>& jobs);
    bool IsFresh(const Job& job) const;
    void ReadManifest();
    void WriteManifest() const;
    void RemoveLeftovers();

    std::filesystem::path m_sources, m_output;
    Cache m_cache;
    std::map<std::string, Made> m_made; // by job; one that is under way or failed has no key
    std::set<std::string> m_planned, m_oldFiles;
};

} // namespace content
