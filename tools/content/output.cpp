#include "output.h"

#include <fstream>
#include <stdexcept>

#include <unistd.h>

#include "source.h"

namespace fs = std::filesystem;

namespace content {

namespace {

// Where a folder must be now, an earlier build may have left a file.
void MakeFolder(const fs::path& folder)
{
    std::error_code failed;
    fs::create_directories(folder, failed);
    if (!failed) return;
    for (fs::path above = folder; above.has_relative_path(); above = above.parent_path()) {
        if (fs::is_regular_file(above)) unlink(above.c_str()); // no folder that another job has made meanwhile
    }
    fs::create_directories(folder);
}

} // namespace

void Output::Write(const std::string& path, std::string_view bytes)
{
    fs::path target = m_root / path;
    fs::path half = target.string() + ".new";
    MakeFolder(target.parent_path());
    std::ofstream file(half, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    file.close();
    if (!file) throw std::runtime_error("can't write " + target.string());
    fs::rename(half, target);
    m_written.push_back(path);
}

std::string Output::Read(const std::string& path) const
{
    return ReadAll(m_root / path);
}

bool Output::Has(const std::string& path) const
{
    return fs::exists(m_root / path);
}

void Output::Remove(const std::string& path) const
{
    if (fs::is_regular_file(m_root / path)) fs::remove(m_root / path); // it may be a folder by now
}

} // namespace content
