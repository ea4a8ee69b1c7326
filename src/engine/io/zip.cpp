/*
 * Packs and unpacks zip archives with libzip. The writer only collects entries, and the archive is
 * packed when it is closed; a failure returns false and leaves its text for `Error`. Unpacking
 * reads an archive held in memory: `Step` walks through the entries and hands each wanted one to
 * `Unpack`, which throws when something fails, and `Step` reports that and goes on with the next
 * entry.
 */
#include "engine/io/zip.h"

#include <deque>
#include <filesystem>
#include <fstream>

#include <zip.h>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/log.h"
#include "engine/io/files.h"

namespace engine {

namespace {

constexpr uint32_t level = 6;

std::string Describe(int code)
{
    // A failed open gives only a number. The text belongs to the error object, so it is copied
    // before that is cleaned up.
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    std::string text = zip_error_strerror(&error);
    zip_error_fini(&error);
    return text;
}

void Check(bool works, const std::string& why)
{
    if (!works) throw Error(why);
}

} // namespace

struct ZipWriter::Archive
{
    bool Check(bool works)
    {
        if (!works && zip) error = zip_strerror(zip);
        return works;
    }

    std::string path;
    std::string password;
    zip_t* zip = nullptr;
    // A deque, since adding to it leaves the earlier strings where they are: libzip gets pointers
    // into them, not copies.
    std::deque<std::string> contents; // read when the archive is closed
    std::string error;
};

ZipWriter::ZipWriter(const std::string& path, std::string password) : m_archive(std::make_unique<Archive>())
{
    int error = 0;
    m_archive->path = path;
    m_archive->password = std::move(password);
    m_archive->zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error);
    if (!m_archive->zip) m_archive->error = Describe(error);
}

ZipWriter::~ZipWriter()
{
    // Drops the collected entries without writing. After a successful `Close` the handle is null.
    if (m_archive->zip) zip_discard(m_archive->zip);
}

bool ZipWriter::AddFolder(const std::string& name)
{
    zip_t* zip = m_archive->zip;
    return zip && m_archive->Check(zip_dir_add(zip, name.c_str(), ZIP_FL_ENC_UTF_8) >= 0);
}

bool ZipWriter::AddFile(const std::string& name, std::string_view bytes)
{
    zip_t* zip = m_archive->zip;
    if (!zip) return false;
    const std::string& kept = m_archive->contents.emplace_back(bytes);
    zip_source_t* source = zip_source_buffer(zip, kept.data(), kept.size(), 0);
    int64_t index = zip_file_add(zip, name.c_str(), source, ZIP_FL_ENC_UTF_8 | ZIP_FL_OVERWRITE);
    // Once added, the source belongs to the archive; only after a failure is it still ours to
    // free.
    if (index < 0) zip_source_free(source);
    const std::string& password = m_archive->password;
    return m_archive->Check(
        index >= 0 && zip_set_file_compression(zip, index, ZIP_CM_DEFLATE, level) == 0 &&
        (password.empty() || zip_file_set_encryption(zip, index, ZIP_EM_AES_256, password.c_str()) == 0));
}

bool ZipWriter::Close()
{
    zip_t* zip = m_archive->zip;
    if (!zip) return false;
    // Asked before closing, as a successful zip_close frees the handle. After a failed one the
    // handle stays valid, for the error's text and for the destructor.
    bool isEmpty = zip_get_num_entries(zip, 0) == 0;
    if (!m_archive->Check(zip_close(zip) == 0)) return false;
    m_archive->zip = nullptr;
    // The library leaves no file when there is nothing to pack.
    return !isEmpty || Files::Write(m_archive->path, std::string("PK\5\6").append(18, '\0'));
}

std::string ZipWriter::Error() const
{
    return m_archive->error;
}

struct Unzip::Archive
{
    std::string bytes;
    zip_t* zip = nullptr;
    int64_t count = 0;
};

Unzip::Unzip(std::string archive, std::string folder, UnzipOptions options)
    : m_archive(std::make_unique<Archive>()), m_folder(std::move(folder)), m_options(std::move(options))
{
    constexpr int64_t most = 100, always = 1 << 20;
    m_archive->bytes = std::move(archive);
    // All files of the archive share this room. An archive of 1,000 bytes may unpack to 100,000 +
    // 1,048,576 = 1,148,576 bytes.
    m_room = most * static_cast<int64_t>(m_archive->bytes.size()) + always;
    // The source reads these bytes in place, so they must stay unchanged until the archive is
    // discarded.
    zip_source_t* source = zip_source_buffer_create(m_archive->bytes.data(), m_archive->bytes.size(), 0, nullptr);
    m_archive->zip = zip_open_from_source(source, ZIP_RDONLY, nullptr);
    if (!m_archive->zip) {
        // A source that couldn't be opened is still ours. The count stays 0, so `Step` returns
        // false at once.
        zip_source_free(source);
        return;
    }
    m_archive->count = zip_get_num_entries(m_archive->zip, 0);
    if (!m_options.password.empty()) zip_set_default_password(m_archive->zip, m_options.password.c_str());
}

Unzip::~Unzip()
{
    if (m_archive->zip) zip_discard(m_archive->zip);
}

bool Unzip::IsReadable() const
{
    return m_archive->zip;
}

bool Unzip::Step(int files)
{
    for (; files > 0 && m_next < m_archive->count; ++m_next) {
        zip_stat_t facts;
        if (zip_stat_index(m_archive->zip, m_next, 0, &facts) != 0 || !facts.name[0]) continue;
        DateTime time = DateTime::FromUnixSeconds(facts.mtime);
        ZipEntry entry{facts.name, static_cast<int64_t>(facts.size),
                       time + TimeSpan::FromSeconds(WallClock::LocalOffset(time))};
        if (m_options.wants && !m_options.wants(entry)) continue;
        // Folders and unwanted entries are free, but a file counts even if it then fails.
        files -= !entry.IsFolder();
        try {
            Unpack(entry);
        } catch (const std::exception& error) {
            if (m_options.onError)
                m_options.onError(entry, error.what());
            else
                Log::Error("{} can't be unpacked: {}", entry.name, error.what());
            // The loop still moves `m_next` on, so a broken entry is reported once and not tried
            // again.
            continue;
        }
        if (!entry.IsFolder()) m_options.onFile(entry);
    }
    return m_next < m_archive->count;
}

// Reads the entry at `m_next`, so `Step` may move on only afterwards.
void Unzip::Unpack(const ZipEntry& entry)
{
    // Packers put a slash before the files of the top level.
    auto path = Files::Join(m_folder, std::string_view(entry.name).substr(entry.name.starts_with('/')));
    Check(path.has_value(), "it would leave the folder");
    if (entry.IsFolder()) return Check(Files::CreateFolder(*path), Files::LastError());
    // An archive need not list the folders of its files, or may list them later.
    Check(Files::CreateFolder(std::filesystem::path(*path).parent_path()), Files::LastError());

    std::unique_ptr<zip_file_t, decltype(&zip_fclose)> source(zip_fopen_index(m_archive->zip, m_next, 0), zip_fclose);
    Check(source != nullptr, zip_strerror(m_archive->zip));
    std::string beside = *path + ".new"; // half a file never takes the place of a whole one
    std::ofstream target(beside, std::ios::binary | std::ios::trunc);
    std::vector<char> buffer(1 << 18);
    int64_t got;
    // The loop ends with 0 at the end of the file, below 0 when reading fails, and above 0 when
    // the room is used up. The room then stays negative, so later files that hold anything fail,
    // too.
    while ((got = zip_fread(source.get(), buffer.data(), buffer.size())) > 0 && (m_room -= got) >= 0)
        target.write(buffer.data(), got);
    // Closing writes what is still buffered, so only after it does the stream tell whether
    // everything was written. It also has to come before the renaming.
    target.close();
    bool isWhole = got == 0 && target;
    if (isWhole && Files::Rename(beside, *path)) return;
    std::string why = got < 0   ? zip_error_strerror(zip_file_get_error(source.get()))
                      : got > 0 ? "the archive unpacks to more than anybody would pack"
                                : "it can't be written to " + *path;
    Files::Delete(beside);
    throw Error(why);
}

} // namespace engine
