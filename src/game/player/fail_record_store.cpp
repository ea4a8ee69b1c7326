/*
 * Keeps a list of named notes in the preferences and reports those left over at the next start.
 * The list is read once into memory, and each change writes it back whole. Load must therefore run
 * before new work is noted, or that work would be reported as unfinished.
 */
#include "game/player/fail_record_store.h"

#include <string>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/ordered_map.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/per_player.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

namespace {

constexpr std::string_view recordsKey = "fail_record_names";

struct Records
{
    OrderedMap<std::string, std::string> byName;
    bool isRead = false;
};
PerPlayer<Records> records;

void Write()
{
    Preferences::SetText(recordsKey, WriteJson(records->byName));
    // Flushed at once, because a note is only of use if it outlasts a sudden end of the game.
    Preferences::Flush();
}

void ReadOnce()
{
    // Marked as read before the attempt, so a text that can't be read isn't tried again.
    if (std::exchange(records->isRead, true)) return;
    std::string text = Preferences::GetText(recordsKey);
    try {
        if (!text.empty()) ReadJson(text, records->byName);
    } catch (const std::exception& error) {
        Preferences::SetText(std::string(recordsKey) + ".unreadable", text);
        Log::Error("the list of unfinished work can't be read and is set aside: {0}", error.what());
    }
}

// Notes with other names are dropped without a report.
void Report(const std::string& name, const std::string& value)
{
    if (name == "login_load")
        AnalyticsRecorder::RecordLoginLoadResult("1");
    else if (name.find("purchase") != name.npos)
        AnalyticsRecorder::RecordStoreReward("fail", value);
}

} // namespace

void FailRecordStore::Load()
{
    ReadOnce();
    if (records->byName.IsEmpty()) return;
    for (auto& [name, value] : records->byName) Report(name, value);
    records->byName.Clear();
    Write();
}

void FailRecordStore::Add(std::string_view name, std::string_view value)
{
    // The stored notes must be in memory first, or Write would replace them with this one alone.
    ReadOnce();
    if (!records->byName.Contains(name)) records->byName[std::string(name)] = value;
    Write();
}

void FailRecordStore::Remove(std::string_view name)
{
    if (!records->isRead) return;
    records->byName.Remove(name);
    Write();
}

bool FailRecordStore::Contains(std::string_view name)
{
    return records->byName.Contains(name);
}

} // namespace NerioGame
