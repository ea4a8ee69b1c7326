#include "engine/io/preferences.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <variant>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/json_document.h"

namespace engine {

namespace {

using Value = std::variant<int64_t, double, std::string>;
using Values = std::map<std::string, Value, std::less<>>;

std::string Text(const Values& values)
{
    std::string text = "{";
    for (auto& [key, value] : values) {
        text += text.size() > 1 ? ",\n" : "\n";
        text += WriteJson(key) + ": ";
        std::visit([&text](auto& v) { text += WriteJson(v); }, value);
    }
    return text += "\n}\n";
}

// The file, as the main thread and a background write share it.
struct Disk
{
    std::string file;
    std::mutex mutex;
    uint64_t written = 0; // number of the newest state on the disk
    std::atomic<bool> busy = false;
    std::atomic<bool> failed = false;

    void Write(uint64_t number, const std::string& text)
    {
        std::lock_guard lock(mutex);
        if (number <= written) return;
        if (Files::Write(file, text)) {
            written = number;
        } else {
            failed = true;
            Log::Error("preferences can't be written: {}", Files::LastError());
        }
    }
};

class Store;
Store& OpenStore();

class Store
{
public:
    void Open(std::string file)
    {
        values.clear();
        m_changed = false;
        m_isOpen = true;
        m_disk = std::make_shared<Disk>();
        m_disk->file = std::move(file);
        if (!m_disk->file.empty() && Files::Exists(m_disk->file)) Load();
    }

    void MakeSureItIsOpen()
    {
        if (!m_isOpen) Open(Files::DataFolder() + "/preferences.json");
    }

    void Set(std::string_view key, Value value)
    {
        auto found = values.find(key);
        if (found != values.end() && found->second == value) return;
        values.insert_or_assign(std::string(key), std::move(value));
        m_changed = true;
    }
    void Remove(std::string_view key)
    {
        auto found = values.find(key);
        if (found == values.end()) return;
        values.erase(found);
        m_changed = true;
    }
    void Clear()
    {
        m_changed = m_changed || !values.empty();
        values.clear();
    }

    void Flush()
    {
        if (!HasChanges()) return;
        m_again = m_disk->busy;
        if (m_again) return;
        m_disk->busy = true;
        Background::Run([disk = m_disk, number = NextState(), copy = values] {
            disk->Write(number, Text(copy));
            disk->busy = false;
            MainThread::Post([] { OpenStore().GoOn(); });
        });
    }
    void FlushAndWait()
    {
        if (HasChanges()) return m_disk->Write(NextState(), Text(values));
        if (m_isOpen) std::lock_guard underWay(m_disk->mutex);
    }

    void GoOn()
    {
        if (std::exchange(m_again, false)) Flush();
    }

    Values values;

private:
    void Load()
    {
        try {
            auto text = Files::Read(m_disk->file);
            if (!text) throw Error(Files::LastError());
            Read(*text);
        } catch (const std::exception& error) {
            values.clear();
            std::string kept = m_disk->file + ".unreadable";
            for (int i = 2; Files::Exists(kept); ++i) kept = Format("{}.unreadable-{}", m_disk->file, i);
            Files::Rename(m_disk->file, kept);
            Log::Error("preferences start anew, the old ones are kept as {}: {}", kept, error.what());
        }
    }

    void Read(const std::string& text)
    {
        // Not the ordered kind: it looks through all earlier keys for each one it reads.
        auto document = nlohmann::json::parse(text);
        if (!document.is_object()) throw Error("not a list of keys");
        for (auto& [key, value] : document.items()) {
            if (value.is_number_integer())
                values[key] = value.get<int64_t>();
            else if (value.is_number())
                values[key] = value.get<double>();
            else if (value.is_string())
                values[key] = value.get<std::string>();
        }
    }

    bool HasChanges()
    {
        if (!m_isOpen || m_disk->file.empty()) return false;
        if (m_disk->failed.exchange(false)) m_changed = true;
        return m_changed;
    }
    uint64_t NextState()
    {
        m_changed = false;
        return ++m_state;
    }

    std::shared_ptr<Disk> m_disk;
    bool m_isOpen = false;
    bool m_changed = false;
    bool m_again = false; // asked for while a write was under way
    uint64_t m_state = 0;
};

Store& OpenStore()
{
    static PerRun<Store> store;
    return *store;
}

void SaveInFrame()
{
    if (Frame::IsPaused())
        OpenStore().FlushAndWait();
    else
        OpenStore().Flush();
}

const FrameHook saving(FrameStep::SavePreferences, &SaveInFrame);

Store& TheStore()
{
    OpenStore().MakeSureItIsOpen();
    return OpenStore();
}

const Value* Find(std::string_view key)
{
    auto& values = TheStore().values;
    auto found = values.find(key);
    return found == values.end() ? nullptr : &found->second;
}

std::optional<double> FindNumber(std::string_view key)
{
    const Value* value = Find(key);
    if (!value) return std::nullopt;
    if (auto* whole = std::get_if<int64_t>(value)) return static_cast<double>(*whole);
    if (auto* real = std::get_if<double>(value)) return *real;
    double number;
    return ReadNumber(std::get<std::string>(*value), number) ? std::optional(number) : std::nullopt;
}

template<class T> T Cut(double number)
{
    using Limits = std::numeric_limits<T>;
    if (std::isnan(number)) return 0;
    if (number >= static_cast<double>(Limits::max())) return Limits::max();
    return number <= static_cast<double>(Limits::min()) ? Limits::min() : static_cast<T>(number);
}

} // namespace

int32_t Preferences::GetInt(std::string_view key, int32_t fallback)
{
    auto number = FindNumber(key);
    return number ? Cut<int32_t>(*number) : fallback;
}

int64_t Preferences::GetLong(std::string_view key, int64_t fallback)
{
    const Value* value = Find(key);
    if (!value) return fallback;
    if (auto* whole = std::get_if<int64_t>(value)) return *whole;
    int64_t number;
    if (auto* text = std::get_if<std::string>(value); text && ReadNumber(*text, number)) return number;
    auto real = FindNumber(key);
    return real ? Cut<int64_t>(*real) : fallback;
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
    SetDouble(key, value);
}

void Preferences::SetDouble(std::string_view key, double value)
{
    TheStore().Set(key, value);
}

void Preferences::SetBool(std::string_view key, bool value)
{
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
    for (auto& [key, value] : TheStore().values) keys.push_back(key);
    return keys;
}

void Preferences::Flush()
{
    OpenStore().Flush();
}

void Preferences::FlushAndWait()
{
    OpenStore().FlushAndWait();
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
