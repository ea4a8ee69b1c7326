/*
 * Wraps the system's file calls so that failures come back as results instead of exceptions.
 * Reading and writing go through OpenFile, which owns a descriptor for the length of a block; most
 * other calls use std::filesystem with an error code. Both report through Fail, which keeps a text
 * for LastError. The data and asset folders are worked out on first use unless they were set
 * before.
 */
#include "engine/io/files.h"

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <thread>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/core/per_run.h"
#include "engine/core/text.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

struct Folders
{
    std::string data;
    std::string assets;
};

PerRun<Folders> folders;
// Success doesn't clear it, so it tells something about a call only right after that call has
// failed.
thread_local std::string lastError;

// Returns false so that callers can pass it on or chain it behind a check with ||.
bool Fail(const std::string& path, std::string_view why)
{
    lastError = path + ": " + std::string(why);
    return false;
}

bool Check(const std::string& path, const std::error_code& error)
{
    return !error || Fail(path, error.message());
}

// Closes its descriptor when it goes out of scope; a copy would close the same one twice. Test it
// before use, since opening may have failed.
class OpenFile
{
public:
    OpenFile(const std::string& path, int flags) : m_path(path), m_handle(open(path.c_str(), flags | O_CLOEXEC, 0644))
    {
        if (m_handle < 0) Fail();
    }
    OpenFile(const OpenFile&) = delete;
    ~OpenFile()
    {
        if (m_handle >= 0) close(m_handle);
    }

    explicit operator bool() const { return m_handle >= 0; }

    bool Write(std::string_view bytes)
    {
        // The system may take fewer bytes than offered: if 4 of 10 are written, the next round
        // offers the other 6. A signal that interrupts the call is no failure, so it is tried
        // again.
        while (!bytes.empty()) {
            ssize_t written = write(m_handle, bytes.data(), bytes.size());
            if (written < 0 && errno == EINTR) continue;
            if (written < 0) return Fail();
            bytes.remove_prefix(written);
        }
        return true;
    }
    bool Read(std::string& bytes)
    {
        struct stat facts;
        if (fstat(m_handle, &facts) != 0) return Fail();
        // A folder can be opened for reading, so it has to be turned away here.
        if (S_ISDIR(facts.st_mode)) return engine::Fail(m_path, std::strerror(EISDIR));
        bytes.resize(facts.st_size);
        for (size_t done = 0; done < bytes.size();) {
            ssize_t got = read(m_handle, bytes.data() + done, bytes.size() - done);
            if (got < 0 && errno == EINTR) continue;
            if (got < 0) return Fail();
            // Cutting the text to what came also ends the loop, as done then equals its size.
            // Bytes added since fstat are not read.
            if (got == 0) bytes.resize(done); // somebody made it shorter
            done += got;
        }
        return true;
    }
    bool Sync() { return fsync(m_handle) == 0 || Fail(); }

private:
    bool Fail() const { return engine::Fail(m_path, std::strerror(errno)); }

    std::string m_path;
    int m_handle;
};

std::string FolderOf(const std::string& path)
{
    // "/a/b" gives "/a"; a bare name such as "b" has no parent and gives ".", the current folder.
    std::string folder = fs::path(path).parent_path();
    return folder.empty() ? "." : folder;
}

template<class Which> std::vector<std::string> NamesIn(const std::string& folder, Which which)
{
    std::vector<std::string> names;
    std::error_code error;
    // An error ends the walk without raising; names found until then are still returned, and
    // LastError has the reason. Sorting follows because the disk gives entries in no particular
    // order.
    for (fs::directory_iterator at(folder, error), end; !error && at != end; at.increment(error)) {
        if (which(*at)) names.push_back(at->path().filename());
    }
    Check(folder, error);
    std::ranges::sort(names);
    return names;
}

std::string UsualDataFolder()
{
    const char* data = std::getenv("XDG_DATA_HOME");
    // A relative path doesn't count here, so the folder can't depend on where the game was
    // started.
    if (data && data[0] == '/') return std::string(data) + "/nerio";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : "/tmp") + "/.local/share/nerio";
}

} // namespace

std::string Files::DataFolder()
{
    if (folders->data.empty()) SetDataFolder(UsualDataFolder());
    return folders->data;
}

void Files::SetDataFolder(std::string path)
{
    CreateFolder(path);
    folders->data = std::move(path);
}

std::string Files::ProgramFolder()
{
    std::error_code error;
    return fs::read_symlink("/proc/self/exe", error).parent_path();
}

std::string Files::AssetFolder()
{
    // The content folder lies beside the program's own: /opt/game/bin/run gives /opt/game/content.
    if (folders->assets.empty()) folders->assets = FolderOf(ProgramFolder()) + "/content";
    return folders->assets;
}

void Files::SetAssetFolder(std::string path)
{
    folders->assets = std::move(path);
}

std::optional<std::string> Files::Read(const std::string& path)
{
    std::string bytes;
    OpenFile file(path, O_RDONLY);
    return file && file.Read(bytes) ? std::optional(std::move(bytes)) : std::nullopt;
}

bool Files::Write(const std::string& path, std::string_view bytes)
{
    // In the same folder and so on the same disk, as a rename can't cross to another one.
    std::string beside = path + ".new";
    {
        OpenFile file(beside, O_WRONLY | O_CREAT | O_TRUNC);
        // Flushed before the rename; otherwise a power cut could leave the new name on a file
        // whose bytes hadn't arrived. The block then closes the file.
        bool isWhole = file && file.Write(bytes) && file.Sync();
        if (!isWhole) {
            unlink(beside.c_str()); // the part that was written would only fill the disk
            return false;
        }
    }
    if (!Rename(beside, path)) return false;
    OpenFile folder(FolderOf(path), O_RDONLY | O_DIRECTORY); // the new name is written there
    // If this fails the result is false, though the new bytes are already in place under the path.
    return folder && folder.Sync();
}

bool Files::Append(const std::string& path, std::string_view bytes)
{
    // Unlike Write, this changes the file itself and doesn't flush it, so the last bytes may be
    // lost or cut short in a crash of the machine.
    OpenFile file(path, O_WRONLY | O_CREAT | O_APPEND);
    return file && file.Write(bytes);
}

bool Files::Rename(const std::string& from, const std::string& to)
{
    std::error_code error;
    fs::rename(from, to, error);
    return Check(from, error);
}

bool Files::Delete(const std::string& path)
{
    std::error_code error;
    // Removing what isn't there is no error to the library and counts 0, so that case is turned
    // into a failure below.
    bool some = fs::remove_all(path, error) > 0;
    return Check(path, error) && (some || Fail(path, std::strerror(ENOENT)));
}

bool Files::CreateFolder(const std::string& path)
{
    std::error_code error;
    fs::create_directories(path, error);
    return Check(path, error);
}

bool Files::LockFolder(const std::string& path)
{
    int handle = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); // stays open: the lock goes with it
    // 20 tries, 100 ms apart, give the other process about two seconds.
    for (int tries = 0; tries < 20; ++tries) {
        if (flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true; // some disks know no locks
        std::this_thread::sleep_for(std::chrono::milliseconds(100)); // the one that has it may be ending
    }
    return false;
}

bool Files::Exists(const std::string& path)
{
    std::error_code error;
    return fs::exists(path, error);
}

bool Files::IsFolder(const std::string& path)
{
    std::error_code error;
    return fs::is_directory(path, error);
}

std::vector<std::string> Files::List(const std::string& folder)
{
    return NamesIn(folder, [](auto&) { return true; });
}

// The folder's own entries say what is a file. Asking about each file would read many more places of the disk.
std::vector<std::string> Files::ListFiles(const std::string& folder)
{
    return NamesIn(folder, [](const fs::directory_entry& entry) {
        std::error_code error;
        return !entry.is_directory(error);
    });
}

int64_t Files::Size(const std::string& path)
{
    std::error_code error;
    auto size = fs::file_size(path, error);
    return Check(path, error) ? static_cast<int64_t>(size) : -1;
}

std::optional<DateTime> Files::WriteTime(const std::string& path)
{
    struct stat facts;
    if (stat(path.c_str(), &facts) != 0) return Fail(path, std::strerror(errno)), std::nullopt;
    // The system counts nanoseconds and TimeSpan steps of 100: 123456789 ns become 1234567.
    return DateTime::FromUnixSeconds(facts.st_mtim.tv_sec) + TimeSpan{facts.st_mtim.tv_nsec / 100};
}

// Resolves the name as text before the folder is put in front. "a\..\b" gives "b" inside the
// folder, while "a/../../b" fails at the second "..", where no part is left to take back.
std::optional<std::string> Files::Join(std::string_view folder, std::string_view name)
{
    std::string path = Replace(name, "\\", "/");
    std::vector<std::string> parts;
    // A zero character would end the path early in the system's calls, so what is opened would
    // differ from what was checked.
    bool inside = !path.empty() && path[0] != '/' && path.find('\0') == std::string::npos;
    for (std::string_view part : Split(path, '/')) {
        if (part.empty() || part == ".") continue;
        if (part == "..") {
            // Once false it stays false, even if later parts would lead back in.
            inside = inside && !parts.empty();
            if (inside) parts.pop_back();
        } else {
            parts.emplace_back(part);
        }
    }
    // No parts are left for "." or "a/..", which would name the folder itself.
    if (!inside || parts.empty()) return Fail(path, "leads out of its folder"), std::nullopt;
    return std::string(folder) + "/" + engine::Join(parts, "/");
}

std::string Files::LastError()
{
    return lastError;
}

} // namespace engine
