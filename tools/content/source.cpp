/*
 * Reads a folder of files into memory and finds the place in them that a message should blame.
 * SourceTree keeps the files sorted by path: Find needs this for its binary search, and it makes
 * their order independent of the file system. Find and In hand out pointers into that list. Fail
 * and FailAt build their message through Blame and At and throw it as a ContentError, and ReadJson
 * reports twins and syntax errors the same way.
 */
#include "source.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iterator>
#include <set>

namespace fs = std::filesystem;

namespace content {

static constexpr std::string_view testSources = "Tests/";
static constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF"; // with which spreadsheets begin a file

std::string ReadAll(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::string text((std::istreambuf_iterator<char>(file)), {});
    // Reading through istreambuf_iterator doesn't mark the stream as failed at its end, so an
    // empty file passes, while one that didn't open is caught.
    if (!file) throw ContentError(path.string() + ": error: the file can't be read");
    return text;
}

std::string Source::Folder() const
{
    return fs::path(path).parent_path().generic_string();
}

std::string Source::Name() const
{
    return path.substr(0, path.size() - fs::path(path).extension().string().size());
}

std::string Source::Stem() const
{
    return fs::path(path).stem().string();
}

static int NumberAfter(std::string_view mark, const std::string& stem)
{
    size_t at = stem.rfind(mark);
    int number = 0;
    // from_chars reads as far as the number goes and leaves 0 when there is none: "part-03" gives
    // 3, "coin#12b" gives 12.
    if (at != std::string::npos) std::from_chars(stem.data() + at + mark.size(), stem.data() + stem.size(), number);
    return number;
}

int Source::Id() const
{
    return NumberAfter("#", Stem());
}

int Source::Part() const
{
    return NumberAfter("part-", Stem());
}

bool Source::Ships() const
{
    return !path.starts_with(testSources);
}

std::string Source::Place() const
{
    return Ships() ? path : path.substr(testSources.size());
}

std::string Source::At(size_t offset) const
{
    auto end = text.begin() + static_cast<std::ptrdiff_t>(std::min(offset, text.size()));
    auto line = static_cast<size_t>(std::count(text.begin(), end, '\n'));
    // Lines count from 0 here, as in origins, and from 1 in the message.
    return line < origins.size() ? origins[line] : file + ":" + std::to_string(line + 1);
}

std::string Source::Blame(size_t offset, const std::string& reason) const
{
    return At(offset) + ": error: " + reason;
}

void Source::Fail(size_t offset, const std::string& reason) const
{
    throw ContentError(Blame(offset, reason));
}

std::string Source::BlameAt(std::string_view word, const std::string& reason) const
{
    size_t found = text.find(word);
    // A word that isn't found blames the first line.
    return Blame(found == std::string::npos ? 0 : found, reason);
}

void Source::FailAt(std::string_view word, const std::string& reason) const
{
    throw ContentError(BlameAt(word, reason));
}

// Where a member begins that stands behind `from`
static size_t PlaceOfMember(std::string_view text, const std::string& name, size_t from)
{
    std::string quoted = '"' + name + '"';
    for (size_t at = text.find(quoted, from); at != text.npos; at = text.find(quoted, at + 1)) {
        // Only a string with a colon behind it names a member: in {"a": "b", "b": 1} the value "b"
        // is passed over.
        size_t next = text.find_first_not_of(" \t\r\n", at + quoted.size());
        if (next != text.npos && text[next] == ':') return at;
    }
    // A name written with escapes isn't found in the raw text; the search then stays where it was.
    return from;
}

Json ReadJson(const Source& source)
{
    std::vector<std::set<std::string>> open; // the members so far of each object that hasn't ended
    size_t at = 0;
    // A copy that kept its name would take the first one's place, and nobody would hear of it.
    auto refuseTwins = [&](int, Json::parse_event_t event, const Json& parsed) {
        if (event == Json::parse_event_t::object_start) open.emplace_back();
        if (event == Json::parse_event_t::object_end) open.pop_back();
        if (event != Json::parse_event_t::key) return true;
        auto name = parsed.get<std::string>();
        at = PlaceOfMember(source.text, name, at);
        if (!open.back().insert(name).second) source.Fail(at, '"' + name + "\" stands twice in one object");
        // This moves past the opening quote, so that the next search for the same name finds its
        // twin and not this one again.
        at += name.size();
        return true;
    };
    try {
        return Json::parse(source.text, refuseTwins);
    } catch (const Json::parse_error& error) {
        std::string reason = error.what();
        // The parser counts bytes from 1. What stands before the first ": " is its own error
        // number and position, which At replaces.
        source.Fail(error.byte > 0 ? error.byte - 1 : 0, reason.substr(reason.find(": ") + 2));
    }
}

SourceTree::SourceTree(const fs::path& root)
{
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root)) {
        std::string path = entry.path().lexically_relative(root).generic_string();
        if (!entry.is_regular_file() || entry.path().filename().string().starts_with('.')) continue;
        std::string text = ReadAll(entry.path());
        if (text.starts_with(byteOrderMark)) text.erase(0, byteOrderMark.size());
        m_files.push_back({path, entry.path().string(), std::move(text)});
    }
    std::ranges::sort(m_files, {}, &Source::path);
}

void SourceTree::Add(std::vector<Source> written)
{
    std::ranges::move(written, std::back_inserter(m_files));
    // Sorting moves the files about, so pointers that Find or In gave out before no longer hold.
    std::ranges::sort(m_files, {}, &Source::path);
}

const Source* SourceTree::Find(std::string_view path) const
{
    auto found = std::ranges::lower_bound(m_files, path, {}, [](const Source& s) { return std::string_view(s.path); });
    return found != m_files.end() && found->path == path ? &*found : nullptr;
}

std::vector<const Source*> SourceTree::In(std::string_view folder, std::string_view ending) const
{
    // The slash keeps "Sound" from taking in what lies below "Sounds/". An empty folder means the
    // whole tree.
    std::string start = folder.empty() ? "" : std::string(folder) + "/";
    std::vector<const Source*> found;
    for (const Source& source : m_files) {
        if (source.path.starts_with(start) && source.path.ends_with(ending)) found.push_back(&source);
    }
    return found;
}

} // namespace content
