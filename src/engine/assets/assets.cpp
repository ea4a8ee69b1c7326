/*
 * Answers for content by path: it finds, lists, loads and frees assets by asking the registered
 * kinds. A background request runs from `Prepare` through a `BackgroundLoad`, which lets the kinds
 * read files, picks up the pictures that were referred to meanwhile, and answers once no file is
 * open. The added folders, the awaited names and the release flag are state of one run that these
 * functions share.
 */
#include "engine/assets/assets.h"

#include <algorithm>
#include <charconv>
#include <set>

#include <malloc.h>

#include "engine/assets/asset_kind.h"
#include "engine/assets/picture_user.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/record.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/render/graphics.h"

namespace engine {

namespace {

PerRun<std::vector<std::string>> addedFolders;
PerRun<std::set<std::string, std::less<>>> awaited; // their names outlive the routines that wait

std::shared_ptr<BytesAsset> MakeBytes(AssetFile& file)
{
    auto asset = std::make_shared<BytesAsset>();
    asset->name = file.name;
    asset->bytes.assign(file.bytes.begin(), file.bytes.end());
    return asset;
}

const AssetFiles<BytesAsset> byteFiles({"", ".json", ".txt", ".bytes", ".xml"}, &MakeBytes);

PerRun<bool> isReleasing;

// Frees one asset a frame, until there is none left to free.
void ReleaseSome(bool hasFreed = false)
{
    *isReleasing = std::ranges::any_of(AssetKind::All(), [](auto* kind) { return kind->ReleaseOne(); });
    // `true` tells the next round that something was freed. Only then does the last round, which
    // finds nothing more to free, clean up after the others.
    if (*isReleasing) return MainThread::Post([] { ReleaseSome(true); });
    if (!hasFreed) return;
    Graphics::ReleaseCompiler();
    malloc_trim(0); // gives the freed memory back to the system
}

// The first number in a file's name; 0 without one.
int64_t NumberIn(std::string_view path)
{
    std::string_view name = path.substr(path.rfind('/') + 1);
    // Without a digit this is the end of the name, so `from_chars` gets an empty range and leaves
    // the 0. It also leaves it when the number overflows. "Levels/level12b" gives 12.
    size_t begin = std::min(name.find_first_of("0123456789"), name.size());
    int64_t number = 0;
    std::from_chars(name.data() + begin, name.data() + name.size(), number);
    return number;
}

// First the asset's own file is read, then all those of the pictures that it refers to. Then comes the answer.
struct BackgroundLoad : Record
{
    int priority = 0;
    AssetAnswer answer;
    Action<const AssetAnswer&> done;
    double began = Clock::RealNow();

    void Read(const AssetKind& kind, AssetFile file)
    {
        // The callback holds `self`, which keeps this object alive until the last file is in. It
        // looks for pictures before it counts down: a file that refers to two pictures takes
        // `m_open` from 1 to 3, then 2, 1 and 0, so `Finish` runs once.
        ++m_open;
        kind.ReadLater(std::move(file), priority, Bind(this, [this, self = shared_from_this()](bool isRead) {
                           if (!isRead) answer.error = "The file can't be read.";
                           ReadWanted();
                           if (--m_open == 0) Finish();
                       }));
    }
    // `TakeWanted` empties the kinds' lists, so files that other code referred to are read, and
    // waited for, by whichever load comes first.
    bool ReadWanted()
    {
        for (auto* kind : AssetKind::All()) {
            for (AssetFile& file : kind->TakeWanted()) Read(*kind, std::move(file));
        }
        return m_open > 0;
    }
    void Finish()
    {
        answer.seconds = static_cast<float>(Clock::RealNow() - began);
        done(answer);
    }

private:
    int m_open = 0; // files
};

} // namespace

BytesAsset* AssetLoader<BytesAsset>::Load(std::string_view path)
{
    return byteFiles.Load(path);
}

bool Assets::Exists(std::string_view path)
{
    return std::ranges::any_of(AssetKind::All(), [path](auto* kind) { return kind->Exists(kind->NameOf(path)); });
}

std::string Assets::FileOf(std::string_view path)
{
    return byteFiles.FileFor(byteFiles.NameOf(path)).path;
}

std::vector<std::string> Assets::List(std::string_view folder)
{
    std::string inside = byteFiles.NameOf(folder);
    std::set<std::string> names;
    for (auto& root : Folders()) {
        auto path = Files::Join(root, inside);
        if (!path) continue;
        for (auto& name : Files::ListFiles(*path)) names.insert(inside + "/" + name);
    }
    std::vector<std::string> sorted(names.begin(), names.end());
    // The set gave alphabetical order, and a stable sort keeps it among equal numbers. "a2" comes
    // before "a10"; names without a number count as 0.
    std::ranges::stable_sort(sorted, {}, NumberIn);
    return sorted;
}

void Assets::Unload(std::string_view path)
{
    for (auto* kind : AssetKind::All()) kind->Unload(kind->NameOf(path));
}

void Assets::ReadAhead(const PictureUser& user)
{
    user.WantPictures();
    LoadWanted({});
}

void Assets::ReleaseUnused()
{
    // The flag is set before the first round runs, so a second call in the same frame starts no
    // second chain of rounds.
    if (*isReleasing) return;
    *isReleasing = true;
    MainThread::Post([] { ReleaseSome(); });
}

bool Assets::IsReleasing()
{
    return *isReleasing;
}

void Assets::AddFolder(std::string path)
{
    addedFolders->push_back(std::move(path));
    // Names that were looked for in vain may exist in the new folder.
    for (auto* kind : AssetKind::All()) kind->ForgetMissing();
}

std::vector<std::string> Assets::Folders()
{
    std::vector<std::string> all{Files::AssetFolder()};
    all.insert(all.end(), addedFolders->begin(), addedFolders->end());
    return all;
}

void Assets::Prepare(const std::type_info& type, std::string path, int priority, Action<const AssetAnswer&> done)
{
    const AssetKind* kind = AssetKind::Of(type);
    if (!kind) throw Error("nobody loads assets of the type " + TypeName(type));
    auto load = std::make_shared<BackgroundLoad>();
    load->priority = priority;
    load->done = std::move(done);
    // This must come before `path` is moved into the answer.
    AssetFile file = kind->FileFor(kind->NameOf(path));
    load->answer.path = std::move(path);
    if (file.path.empty()) {
        load->answer.error = "There is no such asset.";
    } else if (!kind->IsLoaded(file.name)) {
        return load->Read(*kind, std::move(file));
    } else {
        // The asset is there, but its pictures may not be. If files must be read for them, the
        // last one brings the answer.
        kind->WantPictures(file.name);
        if (load->ReadWanted()) return;
    }
    MainThread::Post([load] { load->Finish(); }); // never at once
}

bool LoadWanted(Action<const AssetAnswer&> done)
{
    auto load = std::make_shared<BackgroundLoad>();
    load->done = std::move(done);
    return load->ReadWanted();
}

Wait Loaded(std::string_view path)
{
    // Nodes of a set don't move, so the pointer stays good while other names are added.
    const std::string* name = &*awaited->emplace(path).first;
    return Until([name] {
        return std::ranges::any_of(AssetKind::All(),
                                   [name](auto* kind) { return kind->IsLoaded(kind->NameOf(*name)); });
    });
}

} // namespace engine
