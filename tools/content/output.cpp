#include "output.h"

#include <fstream>
#include <stdexcept>

#include "source.h"

namespace fs = std::filesystem;

namespace content {

void Output::Write(const std::string& path, std::string_view bytes)
{
    fs::path target = m_root / path;
    fs::path half = target.string() + ".new";
    fs::create_directories(target.parent_path());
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
    fs::remove(m_root / path);
}

} // namespace content
