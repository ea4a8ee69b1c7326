#include "game/services/analytics/fb_remote_config_manager.h"

#include <algorithm>
#include <vector>

#include "device/remote_config.h"
#include "engine/core/fields.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace NerioGame {

namespace {

struct RecordRegionFilterDetail
{
    FIELDS(RecordRegionFilterDetail, void, regions)
    std::vector<std::string> regions; // none: all
};

struct RecordRegionFilter
{
    FIELDS(RecordRegionFilter, void, Android)
    RecordRegionFilterDetail Android;
};

struct ChapterNewUpdateDataModel
{
    FIELDS(ChapterNewUpdateDataModel, void, checkUpdate, latestChapter)
    int32_t checkUpdate = 0;
    int32_t latestChapter = 0;
};

struct ChapterNewUpdateModel
{
    FIELDS(ChapterNewUpdateModel, void, Android)
    ChapterNewUpdateDataModel Android;
};

template<class T> auto ForAndroid(std::string_view json)
{
    T document;
    ReadJson(json, document);
    return document.Android;
}

} // namespace

FBRemoteConfigManager::FBRemoteConfigManager()
{
    device::RemoteConfig::Current().SetDefaults({{"kPurchaseGuideLimit", std::to_string(PurchaseGuideLimit)},
                                                 {"KScoreGuideShouldShow", evaluationShouldShow},
                                                 {"kNewVersionDialogShouldShow", newVersionDialogShouldShow},
                                                 {"kNewChapterStoryHasUpdate", newChapterStoryHasUpdate},
                                                 {"KRecordRegionFiltering", recordRegionFiltering}});
}

bool FBRemoteConfigManager::RegionCanRecord(std::string_view region) const
{
    auto regions = ForAndroid<RecordRegionFilter>(recordRegionFiltering).regions;
    return regions.empty() || std::ranges::count(regions, region) > 0;
}

bool FBRemoteConfigManager::NewChapterHasUpadated() const
{
    auto newest = ForAndroid<ChapterNewUpdateModel>(newChapterStoryHasUpdate);
    return newest.checkUpdate == 1 && lastChapterOfPlayer() < newest.latestChapter;
}

int64_t FBRemoteConfigManager::GetLongValue(std::string_view key) const
{
    return device::RemoteConfig::Current().GetLong(key);
}

std::string FBRemoteConfigManager::GetStringValue(std::string_view key) const
{
    return device::RemoteConfig::Current().GetText(key);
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
