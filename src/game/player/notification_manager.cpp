/*
 * Plans local notices when the game is paused and cancels them when it resumes. Planning picks one
 * row for each id, checks its daily limit and fire time, and hands the notice to the phone with a
 * small JSON text. That text comes back when the notice is received or tapped, and is how it is
 * recognised and reported. Preferences hold the day, the day's count and the turn for an id; the
 * count and the turn advance on receipt, not on sending.
 */
#include "game/player/notification_manager.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/ordered_map.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/notification_times.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/user_lt_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view channel = "journey_channel";

// --- What is remembered of each notice

std::string DateKey(int id)
{
    return Format("LOCAL_NOTI_{0}_DATE", id);
}

std::string TimesKey(int id)
{
    return Format("LOCAL_NOTI_{0}_TIMES", id);
}

// For id 7 the key is LOCAL_NOTI_{0}_INDEX7. Filling in the braces would lose the turns that are
// already stored.
std::string IndexKey(int id) // whose turn it is; the braces belong to the key
{
    return "LOCAL_NOTI_{0}_INDEX" + std::to_string(id);
}

void CountOne(const std::string& key)
{
    Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

// Without a positive limit nothing is read or written. Otherwise the count belongs to the stored
// day: with a limit of 2, a count of 1 allows another notice and a count of 2 doesn't.
bool MayComeToday(const DRNotification& row)
{
    if (row.LimitPerDay <= 0) return true;
    int id = row.NotificationId;
    auto countedSince = DateTime::ReadIso(Preferences::GetText(DateKey(id)));
    if (countedSince && !TimeUtil::IsNewDay(*countedSince)) return Preferences::GetInt(TimesKey(id)) < row.LimitPerDay;
    // No readable date, or one from an earlier day, starts a new count. The date is written along
    // with the zero, so that later calls on this day compare with the limit.
    Preferences::SetText(DateKey(id), WallClock::Local().WriteIso());
    Preferences::SetInt(TimesKey(id), 0);
    return true;
}

std::optional<NotifiLandData> ReadLanding(const std::string& data)
{
    // The type is "local" by default, so it is cleared before reading. Otherwise empty data, or
    // data without a type, would pass the check below as one of our own notices.
    NotifiLandData landing{.noti_type = ""};
    if (!data.empty()) Guarded("a notice's data", [&] { ReadJson(data, landing); });
    return landing.noti_type == "local" ? std::optional(landing) : std::nullopt;
}

void Report(const NotifiLandData& landing, std::string_view action)
{
    AnalyticsRecorder::RecordNotificationStatus("normal", std::to_string(landing.id), action);
}

} // namespace

void NotificationManager::Created()
{
    device::Notifications::Current().SetReceivedListener(Bind(this, &NotificationManager::OnNotificationReceived));
}

void NotificationManager::ApplicationPaused(bool paused)
{
    Log::Info("NotiMgr_OnApplicationPause, pause={0}", paused);
    if (paused) return SendNotification();
    // The tap is reported before the planned notices are cancelled.
    OnLandPage();
    CleanNotification();
}

// --- Planning

// Several rows may share an id. Of these it chooses the one whose turn it is.
std::vector<DRNotification*> NotificationManager::ChosenRows()
{
    OrderedMap<int32_t, std::vector<DRNotification*>> groups;
    for (DRNotification* row : GameEntry::DataTable()->Get<DRNotification>().Rows())
        groups[row->NotificationId].push_back(row);
    std::vector<DRNotification*> chosen;
    // The stored turn only grows, and the remainder wraps it: with three rows and a turn of 4, 4 %
    // 3 = 1 picks the second row. A group has at least one row, because it comes into being when a
    // row is added.
    for (auto& [id, rows] : groups) chosen.push_back(rows[Preferences::GetInt(IndexKey(id)) % rows.size()]);
    return chosen;
}

void NotificationManager::SendNotification()
{
    Log::Info("NotiMgr_CheckActiveTime, ActivateTime={0}, CurrentLT={1}", UserLTManager::ActivateTime().WriteIso(),
              UserLTManager::LT());
    // The notices sent below name this channel, so it is registered first.
    device::Notifications::Current().RegisterChannel(
        {.id = std::string(channel), .name = "Corvelle", .description = "Corvelle notifications"});

    OrderedMap<int32_t, std::vector<DRNotification*>> delayed; // one of each delay is enough
    for (DRNotification* row : ChosenRows()) {
        if (row->ScheduleType == NotificationSchedule::Window) Send(*row);
        if (row->ScheduleType == NotificationSchedule::Delay) delayed[row->ScheduleValue1].push_back(row);
    }
    for (auto& [delay, rows] : delayed) {
        // Within one delay the row with the highest ScheduleValue2 is tried first; equal ones keep
        // their order. any_of stops at the first row that Send accepts, so values 10, 30, 20 are
        // tried as 30, 20, 10, and a row refused for its limit or time lets the next one have its
        // chance.
        std::ranges::stable_sort(rows, std::greater(), &DRNotification::ScheduleValue2);
        std::ranges::any_of(rows, [](DRNotification* row) { return Send(*row); });
    }
}

// True means that the notice was handed to the phone, which ends the search within a delay group.
// The limit comes first, so a refused row draws no random time.
bool NotificationManager::Send(const DRNotification& row)
{
    if (!MayComeToday(row)) return false;
    auto time = GenerateFireTime(row);
    // The lives are judged for the moment when the notice would appear, not for now. A missing
    // time must be ruled out before it is read.
    if (!time || (row.Condition == "full_live" && !EnergyCDManager::Instance().CheckIfFullLive(*time))) return false;

    Log::Info("NotiMgr_SendNotification, Id={0}", row.NotificationId);
    auto texts = GameEntry::Localization();
    // The land data keeps its default type "local", which ReadLanding requires when the notice
    // comes back.
    device::Notifications::Current().Send({.id = row.NotificationId,
                                           .channel = std::string(channel),
                                           .title = texts->Get(row.Title),
                                           .text = texts->Get(row.Body),
                                           .fireTime = *time,
                                           .data = WriteJson(NotifiLandData{row.NotificationId, row.Land})});
    return true;
}

void NotificationManager::CleanNotification()
{
    constexpr int withoutRow = 11000; // earlier versions sent it
    auto& phone = device::Notifications::Current();
    auto cancel = [&phone](int id) {
        if (phone.StatusOf(id) == device::NotificationStatus::Unknown) return;
        phone.Cancel(id);
        Log::Info("NotiMgr_CleanNotification, id={0}", id);
    };
    // Cancelling goes by id, so it doesn't matter which row of a group is chosen here, even if the
    // turn has moved on since planning.
    for (DRNotification* row : ChosenRows()) cancel(row->NotificationId);
    cancel(withoutRow);
}

// --- What became of them

void NotificationManager::OnNotificationReceived(const device::Notification& notification)
{
    if (notification.data.empty()) return;
    Log::Info("NotiMgr_OnNotificationReceived, data={0}", notification.data);
    auto landing = ReadLanding(notification.data);
    if (!landing) return;
    auto isIt = [&](const DRNotification& row) { return row.NotificationId == landing->id; };
    auto row = GameEntry::DataTable()->Get<DRNotification>().First(isIt);
    if (!row) return;
    // MayComeToday reads this count only for rows with a limit, so it isn't kept for others. The
    // turn below advances in any case, so the next plan uses the following row of the same id.
    if (row->LimitPerDay > 0) CountOne(TimesKey(landing->id));
    CountOne(IndexKey(landing->id));
    Report(*landing, "show");
}

void NotificationManager::OnLandPage()
{
    auto opened = device::Notifications::Current().LastOpened();
    if (!opened || opened->data.empty()) return;
    // The same row produces the same data each time, so the fire time is added to tell two taps on
    // it apart.
    std::string tap = opened->fireTime.WriteIso() + opened->data;
    // The new tap is stored while the old one is compared. Resuming again without another tap
    // finds them equal and reports nothing.
    if (std::exchange(landed, tap) == tap) return;
    Log::Info("NotiMgr_OnLandPage, data={0}", opened->data);
    if (auto landing = ReadLanding(opened->data)) Report(*landing, "click");
}

} // namespace NerioGame
