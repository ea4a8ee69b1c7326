/*
 * Keeps named numbers and texts in memory and saves them as JSON to a file and a copy of it. Each
 * real change raises a number, and comparing it with the number last written tells whether there
 * is anything to save. Setters only touch memory; a hook that runs with the frames writes in the
 * background when a save was asked for or is due, or at once while the program is paused. The file
 * is loaded at the first access. Values belong to the main thread, and a background write gets its
 * own copy of them.
 */
#include "engine/io/preferences.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <variant>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/core/whole_part.h"
#include "engine/io/digest.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/json_document.h"

namespace engine {

namespace {

using Value = std::variant<int64_t, double, std::string>;
using Values = std::map<std::string, Value, std::less<>>;

// The file begins with it: a changed byte anywhere shows.
std::string Checksum(std::string_view rest)
{
    return "{\n\"checksum\": \"" + Md5(rest) + "\"";
}

// The part after the checksum is built first, since the checksum is made of it. It starts with the
// comma or line break that follows the checksum, and the map sorts the keys, so equal values give
// equal text.
std::string Text(const Values& values)
{
    std::string text;
    for (auto& [key, value] : values) {
        text += ",\n" + WriteJson(key) + ": ";
        std::visit([&text](auto& v) { text += WriteJson(v); }, value);
    }
    text += "\n}\n";
    return Checksum(text) + text;
}

// Makes the beginning anew from what follows it and compares. The length can be taken from an
// empty text because an MD5 digest has the same length for any input.
bool IsWhole(std::string_view text)
{
    static const size_t length = Checksum("").size();
    return text.size() > length && text.starts_with(Checksum(text.substr(length)));
}

// The file, as the main thread and a background write share it. A second one holds the same, in case the first is
// damaged.
struct Disk
{
    std::string file;
    std::mutex mutex;
    std::atomic<uint64_t> written = 0; // number of the newest change on the disk
    std::atomic<bool> isBusy = false;  // a write was begun beside the main thread
    std::atomic<bool> refuses = false; // the last write has failed

    std::array<std::string, 2> Places() const { return {file, file + ".copy"}; }

    void Write(uint64_t change, const std::string& text)
    {
        std::lock_guard lock(mutex);
        // A background write may get the lock after a newer one: if change 8 was written by
        // FlushAndWait meanwhile, change 7 must not replace it.
        if (change <= written) return;
        // The file goes first, and after a failure the copy isn't touched, so one good state is
        // left. The number below moves on only when both are written; until then the change counts
        // as unsaved and is tried again.
        refuses = !std::ranges::all_of(Places(), [&](auto& path) { return Files::Write(path, text); });
        if (refuses) return Log::Error("preferences can't be written: {}", Files::LastError());
        written = change;
    }
};

constexpr double savingEvery = 5; // s

class Store;
Store& OpenStore();

class Store
{
public:
    // Starts over with another file. Unsaved changes and waiting callbacks of the old one are
    // dropped, so whoever needs them must flush before.
    void Open(std::string file)
    {
        values.clear();
        m_isOpen = true;
        m_isAsked = false;
        m_asked.clear();
        m_awaited.clear();
        m_change = 0;
        // A new Disk rather than a reset one: a write still under way holds the old one and can't
        // mark changes of this store as saved.
        m_disk = std::make_shared<Disk>();
        m_disk->file = std::move(file);
        if (!m_disk->file.empty()) Load();
    }

    void MakeSureItIsOpen()
    {
        // After a failed load the store counts as not open, so the next access tries to read the
        // file again.
        if (!m_isOpen) Open(Files::DataFolder() + "/preferences.json");
    }

    void Set(std::string_view key, Value value)
    {
        auto found = values.find(key);
        // Setting an equal value causes no write. The kind counts too: a whole 5 and a real 5.0
        // are different.
        if (found != values.end() && found->second == value) return;
        values.insert_or_assign(std::string(key), std::move(value));
        ++m_change;
    }
    void Remove(std::string_view key)
    {
        auto found = values.find(key);
        if (found == values.end()) return;
        values.erase(found);
        ++m_change;
    }
    void Clear()
    {
        if (!values.empty()) ++m_change;
        values.clear();
    }

    // Only notes the wish; the frame hook does the writing. This way the changes that follow in
    // the same frame are saved with it.
    void Flush(const Action<>& saved)
    {
        m_isAsked = true;
        if (saved) m_asked.push_back(saved);
    }
    void FlushAndWait()
    {
        // If a background write is running, this waits for its lock, and then writes nothing if
        // that write already had the newest change.
        if (HasChanges()) m_disk->Write(m_change, Text(values));
    }
    void FlushWhenDue()
    {
        // Callbacks get their change number here and not in Flush, so they wait for everything
        // that was changed up to the end of the frame.
        for (auto& saved : std::exchange(m_asked, {})) m_awaited.emplace(m_change, saved);
        if (!HasChanges()) {
            // While all is saved the clock is moved along, so the five seconds count from about
            // the first unsaved change.
            m_unsavedSince = Clock::RealNow();
            if (!m_awaited.empty()) MainThread::Post([] { OpenStore().TellSaved(); });
        }
        bool isDue = m_isAsked || Clock::RealNow() - m_unsavedSince >= savingEvery;
        // The exchange must stay last: it marks the disk as busy, which may happen only if a write
        // really follows. If another one is running, the wish stays noted and the next frame tries
        // again.
        if (!HasChanges() || !isDue || m_disk->isBusy.exchange(true)) return;
        m_isAsked = false;
        // This also sets the pace after a failure: the change stays unsaved and is tried again
        // five seconds later.
        m_unsavedSince = Clock::RealNow();
        Background::Run([disk = m_disk, change = m_change, copy = values] {
            disk->Write(change, Text(copy));
            disk->isBusy = false;
            MainThread::Post([] { OpenStore().TellSaved(); });
        });
    }

    bool CanSave() const { return !m_isOpen || !m_disk->refuses; }

    Values values;

private:
    // Calls everyone whose change is on the disk, the oldest change first. Each is taken out
    // before it is called, so a callback may ask for another save or open another file without
    // disturbing the loop.
    void TellSaved()
    {
        while (!m_awaited.empty() && IsSaved(m_awaited.begin()->first)) {
            Guarded("who waits for the disk", m_awaited.extract(m_awaited.begin()).mapped());
        }
    }

    // If the copy is whole, the first file must be whole too: with one wrong byte it is set aside
    // and the copy is loaded. If neither file exists, or both were set aside, the store starts
    // empty.
    void Load()
    {
        // The first is never older than the copy, so it counts unless it is damaged. Earlier versions wrote no
        // checksums: where the copy has none that fits, whatever can be read is taken.
        auto [first, copy] = m_disk->Places();
        bool isCopyWhole = IsWhole(Files::Read(copy).value_or(""));
        std::string refusal;
        if (Load(first, isCopyWhole, refusal) || Load(copy, false, refusal) || refusal.empty()) return;
        m_isOpen = false; // what the system refuses to read may be fine: nothing may take its place
        throw Error("preferences can't be read: " + refusal);
    }

    bool Load(const std::string& file, bool mustBeWhole, std::string& refusal)
    {
        if (!Files::Exists(file)) return false;
        auto text = Files::Read(file);
        // This isn't damage, so the file is left where it is and the reason goes to the caller,
        // who raises it if the copy doesn't help either.
        if (!text) return refusal = Files::LastError(), false;
        try {
            // The values are replaced only after the whole text was read, so a damaged file leaves
            // none of its own behind.
            values = Read(*text, mustBeWhole);
            return true;
        } catch (const std::exception& error) {
            ++m_change; // so that a good file takes its place
            Log::Error("preferences can't be read and are kept as {}: {}", SetAside(file), error.what());
            return false;
        }
    }

    static Values Read(const std::string& text, bool mustBeWhole)
    {
        if (mustBeWhole && !IsWhole(text)) throw Error("the checksum is wrong");
        auto document = ParseJson(text);
        if (!document.is_object()) throw Error("not a list of keys");
        Values values;
        for (auto& [key, value] : document.items()) {
            // Whole numbers are asked for first, because is_number is true for them as well. Other
            // kinds, such as lists and booleans, are passed over.
            if (value.is_number_integer())
                values[key] = value.get<int64_t>();
            else if (value.is_number())
                values[key] = value.get<double>();
            else if (value.is_string())
                values[key] = value.get<std::string>();
        }
        // The checksum is a member of the document like the others, but no preference.
        values.erase("checksum");
        return values;
    }

    // Moves a damaged file to a free name, such as "preferences.json.unreadable" and then
    // "preferences.json.unreadable-2", so that earlier ones are kept. Returns where it lies now,
    // which is the old place if the move failed.
    static std::string SetAside(const std::string& file)
    {
        std::string kept = file + ".unreadable";
        for (int i = 2; Files::Exists(kept); ++i) kept = Format("{}.unreadable-{}", file, i);
        return Files::Rename(file, kept) ? kept : file;
    }

    // A store that isn't open or has no file has nothing to wait for, so it counts as saved and
    // its callbacks are still called.
    bool IsSaved(uint64_t change) const { return !m_isOpen || m_disk->file.empty() || m_disk->written >= change; }
    bool HasChanges() const { return !IsSaved(m_change); }

    std::shared_ptr<Disk> m_disk;
    bool m_isOpen = false;
    bool m_isAsked = false;                      // to save with the end of the frame
    std::vector<Action<>> m_asked;               // who wants to hear of that,
    std::multimap<uint64_t, Action<>> m_awaited; // and after which change
    uint64_t m_change = 0;                       // number of the newest one
    double m_unsavedSince = 0;                   // real time
};

// Gives the store without loading anything. Saving uses this one, so that a flush before the first
// access reads no file; TheStore is for access to the values.
Store& OpenStore()
{
    static PerRun<Store> store;
    return *store;
}

// Only between frames are all changes complete that belong together, such as taking a price and giving what it has
// bought.
void SaveBetweenFrames()
{
    // During a pause the write is finished before this returns, without regard to the five
    // seconds.
    if (Frame::IsPaused())
        OpenStore().FlushAndWait();
    else
        OpenStore().FlushWhenDue();
}

const FrameHook saving(FrameStep::SavePreferences, &SaveBetweenFrames);

Store& TheStore()
{
    OpenStore().MakeSureItIsOpen();
    return OpenStore();
}

// The pointer is good until the key is removed or the store is cleared or opened anew. This may
// load the file and so may raise.
const Value* Find(std::string_view key)
{
    auto& values = TheStore().values;
    auto found = values.find(key);
    return found == values.end() ? nullptr : &found->second;
}

// Reads any kind as a number, so a text "12.5" gives 12.5. A text that is no number gives nothing,
// and the getters then return their fallback.
std::optional<double> FindNumber(std::string_view key)
{
    const Value* value = Find(key);
    if (!value) return std::nullopt;
    if (auto* whole = std::get_if<int64_t>(value)) return static_cast<double>(*whole);
    if (auto* real = std::get_if<double>(value)) return *real;
    double number;
    return ReadNumber(std::get<std::string>(*value), number) ? std::optional(number) : std::nullopt;
}

} // namespace

int32_t Preferences::GetInt(std::string_view key, int32_t fallback)
{
    auto number = FindNumber(key);
    return number ? WholePart<int32_t>(*number) : fallback;
}

int64_t Preferences::GetLong(std::string_view key, int64_t fallback)
{
    const Value* value = Find(key);
    if (!value) return fallback;
    // Whole numbers don't go through FindNumber, as a double is exact only up to 2^53:
    // 9007199254740993 would come back as 9007199254740992. A text is read as a whole number first
    // for the same reason.
    if (auto* whole = std::get_if<int64_t>(value)) return *whole;
    int64_t number;
    if (auto* text = std::get_if<std::string>(value); text && ReadNumber(*text, number)) return number;
    auto real = FindNumber(key);
    return real ? WholePart<int64_t>(*real) : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback)
{
    auto number = FindNumber(key);
    return number ? static_cast<float>(*number) : fallback;
}

double Preferences::GetDouble(std::string_view key, double fallback)
{
    return FindNumber(key).value_or(fallback);
}

bool Preferences::GetBool(std::string_view key, bool fallback)
{
    auto number = FindNumber(key);
    // Any number but 0 is true, also one in a text; a text that is no number gives the fallback.
    return number ? *number != 0 : fallback;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback)
{
    const Value* value = Find(key);
    if (!value) return std::string(fallback);
    if (auto* text = std::get_if<std::string>(value)) return *text;
    auto* whole = std::get_if<int64_t>(value);
    return whole ? std::to_string(*whole) : Format("{}", std::get<double>(*value));
}

void Preferences::SetInt(std::string_view key, int32_t value)
{
    SetLong(key, value);
}

void Preferences::SetLong(std::string_view key, int64_t value)
{
    TheStore().Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value)
{
    // The wider number holds every float exactly, so GetFloat returns the same one.
    SetDouble(key, value);
}

void Preferences::SetDouble(std::string_view key, double value)
{
    TheStore().Set(key, value);
}

void Preferences::SetBool(std::string_view key, bool value)
{
    // Stored as 1 or 0, since there is no separate kind for it.
    SetLong(key, value);
}

void Preferences::SetText(std::string_view key, std::string_view value)
{
    TheStore().Set(key, std::string(value));
}

bool Preferences::Has(std::string_view key)
{
    return Find(key) != nullptr;
}

void Preferences::Delete(std::string_view key)
{
    TheStore().Remove(key);
}

void Preferences::DeleteAll()
{
    TheStore().Clear();
}

std::vector<std::string> Preferences::Keys()
{
    std::vector<std::string> keys;
    // The keys are copied in sorted order, so the caller may delete preferences while going
    // through them.
    for (auto& [key, value] : TheStore().values) keys.push_back(key);
    return keys;
}

void Preferences::Flush(const Action<>& saved)
{
    OpenStore().Flush(saved);
}

void Preferences::FlushAndWait()
{
    OpenStore().FlushAndWait();
}

bool Preferences::CanSave()
{
    return OpenStore().CanSave();
}

void Preferences::Open()
{
    TheStore();
}

void Preferences::Open(std::string file)
{
    OpenStore().Open(std::move(file));
}

void Preferences::OpenInMemory()
{
    OpenStore().Open("");
}

} // namespace engine
