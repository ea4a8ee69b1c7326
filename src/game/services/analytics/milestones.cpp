/*
 * Matches the player's level, revenue and advert count against thresholds from a JSON asset, and
 * marks those reached in the preferences. Each public function gets the config, gives up when
 * there is none, and runs one check per event; a threshold that is met ends in
 * RecordAttributionOnce, whose stored key stops it from counting twice. Revenue and advert events
 * also have lists for the first day, which CheckAll adds while UserLTManager::LT() is 1. Revenue
 * totals come from UserArpManager, which must have stored them before OnUserArpChanged runs.
 */
#include "game/services/analytics/milestones.h"

#include <cmath>
#include <optional>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/asset_utility.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/services/analytics/user_lt_manager.h"

namespace NerioGame::AnalyticsRecorder {

namespace {

// Shared base of the three kinds of event, so that RecordAttributionOnce can mark any of them
// without knowing its threshold.
struct Milestone
{
    FIELDS(Milestone, void, name, adjustEventAndroid, adjustEventIOS)
    std::string name;
    std::string adjustEventAndroid, adjustEventIOS; // under which attribution services know it; may be empty
};

// Reached when the revenue from the sources in arpType adds up to at least targetArp, compared in
// whole cents.
struct UserArpEvent : Milestone
{
    FIELDS(UserArpEvent, Milestone, targetArp, arpType)
    float targetArp = 0;
    ArpType arpType = ArpType::NONE; // one or both
};

struct UserAdIpuEvent : Milestone
{
    FIELDS(UserAdIpuEvent, Milestone, targetCount)
    int32_t targetCount = 0;
};

// Reached only at the moment the level equals targetLevel, unlike the other two kinds, which also
// accept anything above their target.
struct UserLevelEvent : Milestone
{
    FIELDS(UserLevelEvent, Milestone, targetLevel)
    int32_t targetLevel = 0;
};

struct UserAjustEventConfig
{
    FIELDS(UserAjustEventConfig, void, arpEvents, arpEventsDay0, adIpuEvents, adIpuEventsDay0, levelEvents)
    std::vector<UserArpEvent> arpEvents, arpEventsDay0; // the latter only on the player's first day
    std::vector<UserAdIpuEvent> adIpuEvents, adIpuEventsDay0;
    std::vector<UserLevelEvent> levelEvents;
};

// Returns the parsed config, or null when the asset is missing. A missing asset leaves the
// optional empty, so the next call looks for it again.
const UserAjustEventConfig* LoadThresholdConfig()
{
    static PerRun<std::optional<UserAjustEventConfig>> loaded;
    if (*loaded) return &**loaded;
    std::string path = AssetUtility::GetAsset("Common/UserAjustEventConfig.json");
    if (!Assets::Exists(path)) {
        Log::Info("Can not find UserArpEventConfig, path -> {0}", path);
        return nullptr;
    }
    // The optional is filled before the text is parsed, so later calls return this object without
    // reading the asset again, whatever the parse found in it.
    ReadJson(Assets::Load<BytesAsset>(path)->Text(), loaded->emplace());
    return &**loaded;
}

template<class Event, class Check>
void CheckAll(const std::vector<Event>& always, const std::vector<Event>& onFirstDay, Check check)
{
    for (const Event& event : always) check(event);
    // LT counts calendar days from 1, so the second list is skipped from the first midnight after
    // activation.
    if (UserLTManager::LT() != 1) return;
    for (const Event& event : onFirstDay) check(event);
}

// The key is built from the token and not from the name, so two milestones with the same token
// count once between them. A token "abc" is remembered as "adjust_recorded_abc".
void RecordAttributionOnce(const Milestone& reached)
{
    const std::string& token = reached.adjustEventAndroid;
    // A blank token leaves before anything is stored; otherwise all events without one would share
    // a single key.
    if (Trim(token).empty()) return;
    std::string key = Format("adjust_recorded_{0}", token);
    if (Preferences::GetInt(key) == 1) return;
    Preferences::SetInt(key, 1);
    Log::Info("Adjust <color=green>{0}</color> <color=green>{1}</color>", token, reached.name);
}

// Rounding to whole cents hides what binary fractions leave over. A float target of 0.1 is
// slightly more than the double 0.1, so a plain comparison would miss it, while both become 10
// here.
int64_t Cents(double dollars)
{
    return std::llround(dollars * 100);
}

void RecordArpEvent(const UserArpEvent& event, double adTotal, double iapTotal)
{
    // The enum's values serve as bits: AD is 1 and IAP is 2, so 3 counts both. With 1.20 from
    // adverts and 3.80 from purchases, a target of 5 is then reached at 500 cents.
    auto counts = [&](ArpType type) { return static_cast<int>(event.arpType) & static_cast<int>(type); };
    double sum = (counts(ArpType::AD) ? adTotal : 0) + (counts(ArpType::IAP) ? iapTotal : 0);
    if (Cents(sum) < Cents(event.targetArp)) return;
    Log::Info("UserArpManager#RecordArp name={0} targetValue={1} matchValue={2} adjustEvent={3}", event.name,
              event.targetArp, sum, event.adjustEventAndroid);
    RecordAttributionOnce(event);
}

void RecordAdIpu(const UserAdIpuEvent& event, int adCount)
{
    // A count beyond the target still passes, so the check succeeds again on later adverts and
    // relies on the stored key to count once.
    if (adCount < event.targetCount) return;
    Log::Info("UserArpManager#RecordAdIpu name={0} targetValue={1} adjustEvent={2}", event.name, event.targetCount,
              event.adjustEventAndroid);
    RecordAttributionOnce(event);
}

void RecordLevel(const UserLevelEvent& event, int level)
{
    if (level != event.targetLevel) return;
    Log::Info("UserArpManager#RecordLevel name={0} targetValue={1} adjustEvent={2}", event.name, event.targetLevel,
              event.adjustEventAndroid);
    RecordAttributionOnce(event);
}

} // namespace

void OnUserLevelChange(int level)
{
    auto config = LoadThresholdConfig();
    if (!config) return;
    for (const UserLevelEvent& event : config->levelEvents) RecordLevel(event, level);
}

void OnUserArpChanged()
{
    auto& revenue = UserArpManager::Instance();
    // Both totals are read once up front, since any event may combine them.
    double ad = revenue.GetCurrentArpValue(ArpType::AD), iap = revenue.GetCurrentArpValue(ArpType::IAP);
    Log::Info("UserArpManager#OnUserArpChanged adArp={0} iapArp={1}", ad, iap);
    auto config = LoadThresholdConfig();
    if (!config) return;
    auto check = [&](const UserArpEvent& event) { RecordArpEvent(event, ad, iap); };
    CheckAll(config->arpEvents, config->arpEventsDay0, check);
}

void OnUserAdIpuChange(int adCount)
{
    Log::Info("UserArpManager#OnUserAdIpuChange adCount={0}", adCount);
    auto config = LoadThresholdConfig();
    if (!config) return;
    auto check = [&](const UserAdIpuEvent& event) { RecordAdIpu(event, adCount); };
    CheckAll(config->adIpuEvents, config->adIpuEventsDay0, check);
}

} // namespace NerioGame::AnalyticsRecorder
