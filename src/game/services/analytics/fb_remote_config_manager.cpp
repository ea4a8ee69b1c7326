/*
 * Keeps a few remotely set values and answers questions from them. At the start it checks the
 * service, hands it the built-in values as defaults, begins a fetch and starts push messages; when
 * the fetch succeeds, each value that can be read replaces its built-in one. The JSON documents
 * stay as text in public members and are parsed again at each question, so whatever is put into
 * them has to be readable as the type that the question uses.
 */
#include "game/services/analytics/fb_remote_config_manager.h"

#include <algorithm>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace NerioGame {

namespace {

const std::string guideLimitKey = "kPurchaseGuideLimit", evaluationKey = "KScoreGuideShouldShow",
                  newVersionKey = "kNewVersionDialogShouldShow", newChapterKey = "kNewChapterStoryHasUpdate",
                  regionsKey = "KRecordRegionFiltering";

// Each document has a part for every platform; the game reads only its own.
template<class T> struct ByPlatform
{
    FIELDS(ByPlatform, void, Android)
    T Android;
};

struct RecordRegionFilterDetail
{
    FIELDS(RecordRegionFilterDetail, void, regions)
    std::vector<std::string> regions; // none: all
};
using RecordRegionFilter = ByPlatform<RecordRegionFilterDetail>;

struct ChapterNewUpdateDataModel
{
    FIELDS(ChapterNewUpdateDataModel, void, checkUpdate, latestChapter)
    int32_t checkUpdate = 0;
    int32_t latestChapter = 0;
};
using ChapterNewUpdateModel = ByPlatform<ChapterNewUpdateDataModel>;

struct NewVersionRemoteDataModel
{
    FIELDS(NewVersionRemoteDataModel, void, checkUpdate, latestVersion)
    int32_t checkUpdate = 0;
    int32_t latestVersion = 0;
};
using NewVersionRemoteModel = ByPlatform<NewVersionRemoteDataModel>;

template<class T> T Read(std::string_view json)
{
    // Fields start from their defaults. Unreadable text raises, so a caller needs either `Fits`
    // beforehand or a text known to be good.
    T value{};
    ReadJsonStrictly(json, value);
    return value;
}

// Whether a fetched value can be read as a T. Others are refused, or each use of them would raise.
template<class T> bool Fits(std::string_view key, std::string_view fetched)
{
    bool fits = false;
    Guarded(key, [&] {
        Read<T>(fetched);
        // Reached only if `Read` didn't raise. Otherwise `Guarded` ends the attempt and the answer
        // stays false.
        fits = true;
    });
    return fits;
}

} // namespace

void FBRemoteConfigManager::Started()
{
    // The answer comes through the callback; defaults, fetching and messages all wait for it.
    device::RemoteConfig::Current().Check(Bind(this, &FBRemoteConfigManager::UseService));
}

void FBRemoteConfigManager::UseService(device::RemoteConfigStatus status)
{
    // Without the service nothing below happens: no defaults, no fetch and no push messages. The
    // built-in values stay in force.
    if (status != device::RemoteConfigStatus::Available)
        return Log::Error("The remote configuration is not available: {0}", NameOf(status));
    // The members still hold their built-in values here, because the fetch that may replace them
    // starts only afterwards.
    device::RemoteConfig::Current().SetDefaults({{guideLimitKey, std::to_string(PurchaseGuideLimit)},
                                                 {evaluationKey, evaluationShouldShow},
                                                 {newVersionKey, newVersionDialogShouldShow},
                                                 {newChapterKey, newChapterStoryHasUpdate},
                                                 {regionsKey, recordRegionFiltering}});
    FetchDataAsync();
    Log::Info("RemoteConfig configured and ready!");
    StartPush();
}

// --- Fetching

void FBRemoteConfigManager::FetchDataAsync()
{
    Log::Info("Fetching data...");
    device::RemoteConfig::Current().Fetch(Bind(this, &FBRemoteConfigManager::TakeValues));
}

// Logs the answer. Returns whether it brings anything new.
static bool LogFetch(const device::FetchAnswer& answer)
{
    using enum device::FetchStatus;
    if (answer.isCancelled)
        Log::Info("Fetch canceled.");
    else if (answer.status == Failure)
        Log::Info("Fetch encountered an error.");
    else
        Log::Info("Fetch completed successfully!");

    if (answer.status == Pending) Log::Info("Latest Fetch call still pending.");
    if (answer.status == Failure && answer.failure == device::FetchFailure::Throttled)
        Log::Info("Fetch throttled until {0}", answer.throttledUntil.WriteIso());
    if (answer.status == Failure && answer.failure == device::FetchFailure::Error)
        Log::Info("Fetch failed for unknown reason");
    // The status alone decides. A pending or failed answer leaves the values as they are.
    return answer.status == Success;
}

void FBRemoteConfigManager::TakeValues(const device::FetchAnswer& answer)
{
    if (!LogFetch(answer)) return;
    // Has to come before the reads below, which ask the service for its values by key.
    device::RemoteConfig::Current().Activate();
    Log::Info("Remote data loaded and ready (last fetch time {0}).", answer.time.WriteIso());

    std::string guideLimit = GetStringValue(guideLimitKey);
    // The text is parsed as JSON, so "3" gives 3, while "abc" is refused and the previous limit
    // stays, 1 at first.
    if (Fits<int32_t>(guideLimitKey, guideLimit)) PurchaseGuideLimit = Read<int32_t>(guideLimit);
    // Each type here has to be the one that later reads the same document. This one has its own
    // parts for both platforms and so does without `ByPlatform`.
    TakeDocument<GradingGuideConfigData>(evaluationKey, evaluationShouldShow);
    TakeDocument<NewVersionRemoteModel>(newVersionKey, newVersionDialogShouldShow);
    TakeDocument<ChapterNewUpdateModel>(newChapterKey, newChapterStoryHasUpdate);
    TakeDocument<RecordRegionFilter>(regionsKey, recordRegionFiltering);

    Log::Info("ScoreGuideShouldShow =={0}", evaluationShouldShow);
    Log::Info("KBannerAdConfig == {0}", GetStringValue("KBannerAdConfig"));
    Log::Info("KInterAdConfig == {0}", GetStringValue("KInterAdConfig"));
    Log::Info("KRecordRegionFiltering =={0}", recordRegionFiltering);
    Log::Info("ChapterStoryHasUpdate =={0}", newChapterStoryHasUpdate);
}

template<class T> void FBRemoteConfigManager::TakeDocument(std::string_view key, std::string& document)
{
    std::string fetched = GetStringValue(key);
    // An empty text counts as no value and is passed over before any parsing. A refused document
    // leaves the previous one in place, so the questions below can parse theirs without a guard.
    if (!fetched.empty() && Fits<T>(key, fetched)) document = fetched;
}

// --- What the documents say

bool FBRemoteConfigManager::RegionCanRecord(std::string_view region) const
{
    // With the regions "DE" and "FR", "DE" may report and "US" may not; the built-in empty list
    // lets all report. The comparison is exact, so "de" doesn't match "DE".
    auto regions = Read<RecordRegionFilter>(recordRegionFiltering).Android.regions;
    return regions.empty() || std::ranges::count(regions, region) > 0;
}

bool FBRemoteConfigManager::NewChapterHasUpadated() const
{
    auto newest = Read<ChapterNewUpdateModel>(newChapterStoryHasUpdate).Android;
    // With `checkUpdate` 1 and `latestChapter` 20, a player whose last chapter is 19 gets true,
    // and one at 20 gets false. The built-in document has `checkUpdate` 0, so the answer is no
    // until a fetched one says otherwise.
    return newest.checkUpdate == 1 && lastChapterOfPlayer() < newest.latestChapter;
}

GradingGuideConfigData FBRemoteConfigManager::GradingGuide() const
{
    // Holds the parts of both platforms; the caller picks one and has to allow for its being
    // absent.
    return Read<GradingGuideConfigData>(evaluationShouldShow);
}

int64_t FBRemoteConfigManager::GetLongValue(std::string_view key) const
{
    return device::RemoteConfig::Current().GetLong(key);
}

std::string FBRemoteConfigManager::GetStringValue(std::string_view key) const
{
    return device::RemoteConfig::Current().GetText(key);
}

// --- Messages

void FBRemoteConfigManager::StartPush()
{
    // Stores the token for `FCMtoken` to return. The log only says that one came, since the token
    // itself must stay out of it.
    auto onToken = [this](const std::string& token) {
        SetFCMtoken(token);
        Log::Info("Received Registration Token");
    };
    auto onMessage = [](const device::PushMessage& message) {
        Log::Info("Received a new message from: {0}", message.from);
    };
    // `onToken` uses this object and is therefore bound to it; `onMessage` needs nothing from it.
    device::Push::Current().Start(Bind(this, onToken), onMessage);
}

static constexpr std::string_view tokenKey = "FCMtoken";

std::string FBRemoteConfigManager::FCMtoken() const
{
    return Preferences::GetText(tokenKey);
}

void FBRemoteConfigManager::SetFCMtoken(std::string_view token)
{
    Preferences::SetText(tokenKey, token);
}

} // namespace NerioGame
