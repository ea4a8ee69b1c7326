/*
 * Keeps a register of asset kinds and leads from a file's path to an asset's name and back, by
 * each kind's endings. A kind enters the register when it is constructed. Loading has two halves:
 * `Read` fetches and decodes the bytes, in the background when called through `ReadLater`, and
 * `Take` then receives the file on the main thread.
 */
#include "engine/assets/asset_kind.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/io/files.h"

namespace engine {

namespace {

// A static inside the function exists as soon as the first kind registers, even during the
// start-up of another source file.
std::vector<const AssetKind*>& Kinds()
{
    static std::vector<const AssetKind*> kinds;
    return kinds;
}

struct KindOfType
{
    const std::type_info* type;
    const AssetKind* kind;
};

std::vector<KindOfType>& KindsByType()
{
    static std::vector<KindOfType> kinds;
    return kinds;
}

// ".png", not the ".5" of "part 1.5"
bool IsEnding(std::string_view text)
{
    return text.size() > 1 &&
           std::ranges::all_of(text.substr(1), [](char c) { return (c | 32) >= 'a' && (c | 32) <= 'z'; });
}

using FilesWithId = OrderedMap<std::string, std::string>; // by their paths without it
PerRun<OrderedMap<std::string, FilesWithId>> foldersWithIds;

const FilesWithId& FilesWithIdIn(const std::string& folder)
{
    if (auto* known = foldersWithIds->Find(folder)) return *known;
    // The entry is made before listing, so a folder without such files is also remembered and not
    // listed again.
    FilesWithId& files = (*foldersWithIds)[folder];
    for (auto& name : Files::List(folder)) {
        if (name.find('#') != name.npos) files[folder + "/" + WithoutId(name)] = folder + "/" + name;
    }
    return files;
}

// Finds a file by its name, or by its name without an id if the file in the folder has one.
std::string FindIn(const std::string& folder, const std::string& file)
{
    auto path = Files::Join(folder, file);
    if (!path) return {};
    if (Files::Exists(*path)) return Files::IsFolder(*path) ? std::string() : *path;
    // The folder is cut from the joined path, because the file's name may itself contain folders.
    return FilesWithIdIn(path->substr(0, path->rfind('/'))).Get(*path);
}

} // namespace

std::string WithoutId(std::string name)
{
    size_t mark = name.rfind('#');
    if (mark == name.npos) return name;
    // In "mouth#12.png" the mark is at 5 and the end at 8, which leaves "mouth.png". "a#.png" and
    // "a#12b.png" stay whole: an id needs digits, followed by a dot or nothing.
    size_t end = std::min(name.find_first_not_of("0123456789", mark + 1), name.size());
    bool isId = end > mark + 1 && (end == name.size() || name[end] == '.');
    return isId ? name.erase(mark, end - mark) : name;
}

// Registers its own address, so a kind must stay where it is for as long as the register is used.
AssetKind::AssetKind(const std::type_info& type, std::vector<std::string> endings, void (*decode)(AssetFile&))
    : m_endings(std::move(endings)), m_decode(decode)
{
    Kinds().push_back(this);
    KindsByType().push_back({&type, this});
}

const AssetKind* AssetKind::Of(const std::type_info& type)
{
    // Compares the types themselves and not their addresses, which may differ for one type.
    auto found = std::ranges::find_if(KindsByType(), [&](auto& entry) { return *entry.type == type; });
    return found == KindsByType().end() ? nullptr : found->kind;
}

const std::vector<const AssetKind*>& AssetKind::All()
{
    return Kinds();
}

std::string AssetKind::NameOf(std::string_view path) const
{
    std::string name = WithoutId(Replace(path, "\\", "/"));
    if (name.starts_with("Assets/")) name.erase(0, 7);
    // The first match wins, so a longer ending must stand before a shorter one that it ends with.
    for (auto& ending : m_endings) {
        if (name.ends_with(ending)) return name.substr(0, name.size() - ending.size()); // with "" it stays whole
    }
    size_t dot = name.rfind('.');
    // A dot in a folder's name does no harm: in "a.b/c" the slash is no letter, so nothing is cut.
    if (dot != std::string::npos && IsEnding(std::string_view(name).substr(dot))) name.erase(dot);
    return name;
}

std::string AssetKind::FindFile(const std::string& name) const
{
    auto folders = Assets::Folders();
    // Later folders win over earlier ones; within a folder the order of the endings decides.
    for (size_t i = folders.size(); i-- > 0;) {
        for (auto& ending : m_endings) {
            std::string path = FindIn(folders[i], name + ending);
            if (!path.empty()) return path;
        }
    }
    return {};
}

// False when the file can't be read or its decoding throws. `ReadLater` calls this off the main
// thread, so `m_decode` must be fit for that.
bool AssetKind::Read(AssetFile& file) const
{
    auto bytes = Files::Read(file.path);
    if (!bytes) return false;
    file.bytes = std::move(*bytes);
    bool isSound = true;
    try {
        if (m_decode) m_decode(file);
    } catch (const std::exception&) {
        Frame::ReportException(file.path);
        isSound = false;
    }
    return isSound;
}

void AssetKind::ReadLater(AssetFile file, int priority, Action<bool> done) const
{
    // Asked before the line below, which creates the entry. A second request for the same path
    // just joins the list; its own priority has no effect.
    bool isBeingRead = m_waiting->Contains(file.path);
    (*m_waiting)[file.path].push_back(std::move(done));
    if (isBeingRead) return;
    auto take = [this](AssetFile& file, bool isRead) {
        for (auto* kind : All()) kind->TakeWanted(); // forgets what others wanted: what follows is wanted by this file
        // The list is taken out before the callbacks run, so one that asks for the same path again
        // starts a new read.
        auto waiting = m_waiting->Get(file.path);
        m_waiting->Remove(file.path);
        bool isTaken = isRead && Take(file);
        for (auto& done : waiting) Guarded("who waits for a file", [&] { done(isTaken); });
    };
    Background::Run(
        [this, take, file = std::move(file)]() mutable {
            bool isRead = Read(file);
            MainThread::Post([take, isRead, file = std::move(file)]() mutable { take(file, isRead); });
        },
        priority);
}

} // namespace engine
