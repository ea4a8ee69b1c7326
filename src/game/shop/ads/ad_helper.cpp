/*
 * Keeps two stored copies of the advert being shown, one cleared when its showing succeeds or
 * fails, the other when it closes. Whatever a later start still finds is reported to analytics and
 * then cleared, so it is reported once.
 */
#include "game/shop/ads/ad_helper.h"

#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/store_events.h"

namespace NerioGame {

namespace {

constexpr std::string_view showKey = "AdPersistenceInfo", closeKey = "kAdPersistenceCloseInfo";

AdPersistenceInfo Read(std::string_view key)
{
    // Starts with `show` false, so a read that fills in nothing counts as no advert.
    AdPersistenceInfo info;
    Guarded(key, [&] { GameEntry::Setting()->GetObject(key, info); });
    return info;
}

void Write(std::string_view key, const AdPersistenceInfo& info)
{
    GameEntry::Setting()->SetObject(key, info);
    // Saved at once, since the record is needed just when the game ends unexpectedly.
    GameEntry::Setting()->Save();
}

} // namespace

void AdHelper::PersistenceAdInfo(AdPersistenceInfo::Type type, std::string_view adSpace, std::string_view unit)
{
    AdPersistenceInfo info{true, type, "none", std::string(adSpace), std::string(unit), 0};
    Write(showKey, info);
    Write(closeKey, info);
}

void AdHelper::ClearPersistenceAdInfo(bool isSuccess)
{
    // Read before it is cleared, as the log needs its type and platform. `isSuccess` only changes
    // the log's wording; the record goes either way.
    AdPersistenceInfo info = Read(showKey);
    CommandLog::AppendCommand(
        Format(isSuccess ? "【AD】ShowSuccess- Type:{0}  Platform:{1}" : "【AD】ShowFail - Type:{0}  Platform:{1}",
               info.type == AdPersistenceInfo::Rewarded ? "Reward" : "Inter", info.platform));
    Write(showKey, {});
}

void AdHelper::ClearPersistenceAdInfoClose()
{
    Write(closeKey, {});
}

void AdHelper::RecoardIfHasPersistence()
{
    AdPersistenceInfo info = Read(showKey);
    if (!info.show) return;
    AnalyticsRecorder::RecordAdPersistenceShow(info.type, info.platform, info.ad_space, info.ad_tag, info.tu);
    Write(showKey, {});
}

void AdHelper::RecoardIfHasPersistenceClose()
{
    // Independent of the other record: an advert that was shown but not closed is reported here
    // alone.
    AdPersistenceInfo info = Read(closeKey);
    if (!info.show) return;
    AnalyticsRecorder::RecordAdPersistenceClose(info.type, info.platform, info.ad_space, info.ad_tag, info.tu);
    Write(closeKey, {});
}

} // namespace NerioGame
