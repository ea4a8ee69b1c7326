/*
 * Stores the output of slow jobs in a folder and copies it back when the same job comes again. A
 * place is named by a key over the tool's own sources, the job's name and the job's key, so a
 * change in any of them leads to a new place and nothing has to be declared outdated. Several
 * builds may share the folder at once, which is why results appear by renaming and why errors
 * count as a miss.
 */
#include "cache.h"

#include <chrono>
#include <map>

#include <unistd.h>

#include "source.h"

namespace fs = std::filesystem;

namespace content {

namespace {

constexpr std::chrono::days longestUnused{30};

// The time of a folder tells when it was last used, and DropUnused goes by it.
void Touch(const fs::path& folder)
{
    fs::last_write_time(folder, fs::file_time_type::clock::now());
}

} // namespace

Cache::Cache(fs::path folder, const fs::path& tool) : m_folder(std::move(folder))
{
    SourceTree sources(tool);
    for (const Source& source : sources.Files()) m_tool += KeyOf({source.path, source.text});
}

fs::path Cache::PlaceOf(const Job& job) const
{
    return m_folder / KeyOf({m_tool, job.name, job.key});
}

bool Cache::Fetch(const Job& job, Output& output) const
{
    if (m_folder.empty() || !job.isSlow) return false;
    // All files are read before the first is written. If one vanishes halfway, the output is still
    // untouched and the job can run as usual.
    std::map<std::string, std::string> files;
    try {
        fs::path place = PlaceOf(job);
        if (!fs::exists(place)) return false;
        Touch(place);
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(place)) {
            if (!entry.is_regular_file()) continue;
            files[entry.path().lexically_relative(place).generic_string()] = ReadAll(entry.path());
        }
    } catch (const std::exception&) {
        return false; // another build is emptying the cache
    }
    for (const auto& [path, bytes] : files) output.Write(path, bytes);
    return true;
}

void Cache::Keep(const Job& job, const Output& output) const
{
    if (m_folder.empty() || !job.isSlow) return;
    // The process id keeps two builds from writing into the same half. It lies beside its final
    // place, so the rename moves a complete folder in one step and Fetch can't meet a partial one.
    fs::path place = PlaceOf(job), half = place.string() + "." + std::to_string(getpid());
    std::error_code failed;
    try {
        Output copy(half);
        for (const std::string& path : output.Written()) copy.Write(path, output.Read(path));
        fs::rename(half, place, failed); // fails when another build was faster
    } catch (const std::exception&) {
        failed = std::make_error_code(std::errc::io_error);
    }
    if (failed) fs::remove_all(half, failed);
}

void Cache::DropUnused() const
{
    std::error_code ignored;
    auto oldest = fs::file_time_type::clock::now() - longestUnused;
    // Halves left by a build that was killed lie here too and go the same way. If the folder
    // doesn't exist, the loop has nothing to do.
    for (const fs::directory_entry& entry : fs::directory_iterator(m_folder, ignored)) {
        if (entry.last_write_time(ignored) < oldest) fs::remove_all(entry, ignored);
    }
}

} // namespace content
