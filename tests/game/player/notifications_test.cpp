/*
 * Checks when notifications are planned, which of several rows is chosen and what is reported once
 * one was shown or opened. The constructor sets the clock to 9:00 on the player's first day. Two
 * tests hand a single row straight to GenerateFireTime. The others load a table with UseRows, let
 * the manager send it and read the plan back from the desktop's notifications.
 */
#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_notifications.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/player/notification_manager.h"
#include "game/player/notification_times.h"
#include "game/services/analytics/user_lt_manager.h"
#include "game/services/platform/plexo_android.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {
namespace {

struct NotificationsTest : PlayerFixture
{
    NotificationsTest()
    {
        // Without an offset, the hours given to SetTime are the same hours that the planned times
        // show.
        wallClock.offset = 0;
        app::Framework::Add<app::Localization>();
        SetTime(9, 0);
        // Comes after SetTime, so that 1 May is the player's day 1 and a day of the month equals
        // the player's day in the tests.
        UserLTManager::RecordActivateTime();
    }
    void SetTime(int hour, int minute, int day = 1) { wallClock.utc = DateTime::Of(2024, 5, day, hour, minute); }

    // id, notification, title, text, day, type, two values, place, condition, its value, loop, most a day
    void UseRows(std::string_view rows)
    {
        Files::Write(content / "Notification.txt", std::string(rows));
        Assets::AddFolder(content.path);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRNotification"), "", "Assets/Notification.txt");
        // The table is loaded in the background. Finish and one frame bring this to its end before
        // a test uses the rows.
        Background::Finish();
        Step();
    }
    std::string Scheduled() const // "5:b 7:a"
    {
        std::string all;
        for (auto& each : phone.Scheduled()) {
            // No texts are loaded, so a title arrives as "<NoKey>a". The seven characters in front
            // are cut off without a check.
            std::string title = each.title.substr(std::string_view("<NoKey>").size());
            all += (all.empty() ? "" : " ") + std::to_string(each.id) + ":" + title;
        }
        return all;
    }

    TestFolder content;
    device::DesktopNotifications& phone = device::DesktopNotifications::Current();
    NotificationManager& notices = NotificationManager::Instance();
};

TEST_F(NotificationsTest, AWindowOfTheDayIsMet)
{
    struct
    {
        int hour, minute, today; // the player's day
        // Hours and minutes are written as one number, so 2130 is 21:30. With 0 for `onDay` the
        // window is open on any day.
        int begin, end, onDay;
        const char* condition;
        const char *earliest, *latest;
    } cases[] = {
        {12, 0, 1, 1000, 1100, 3, "", "03 10:00", "03 11:00"},
        {10, 20, 3, 1000, 1100, 3, "", "03 10:21", "03 11:00"},
        {11, 0, 3, 1000, 1100, 3, "", "", ""},
        {9, 0, 4, 1000, 1100, 3, "", "", ""},
        {21, 45, 1, 2000, 2130, 0, "", "02 20:00", "02 21:30"},
        {20, 40, 1, 2000, 2130, 0, "", "01 20:41", "01 21:30"},
        {21, 30, 1, 2000, 2130, 0, "", "02 20:00", "02 21:30"},
        {9, 0, 1, 2000, 2130, 0, "", "01 20:00", "01 21:30"},
        {9, 0, 1, 1900, 1930, 0, "addition_day", "03 19:00", "03 19:30"},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(Format("{0}:{1} on day {2}", each.hour, each.minute, each.today));
        DRNotification row;
        row.ScheduleType = NotificationSchedule::Window;
        row.ScheduleValue1 = each.begin;
        row.ScheduleValue2 = each.end;
        row.LtLimit = each.onDay;
        row.Condition = each.condition;
        row.ConditionValue = 2;
        SetTime(each.hour, each.minute, each.today);
        // The time is drawn at random within the window, so each case is tried repeatedly. A
        // window that has begun counts from the next minute: at 10:20 the earliest is 10:21. The
        // last case adds its value 2 to day 1 and lands on day 3.
        for (int i = 0; i < 30; ++i) {
            auto time = GenerateFireTime(row);
            // Day, hour and minute have fixed widths, so these texts sort like the times. No time
            // gives "", which passes only where both limits are empty.
            std::string written = time ? time->Write("dd HH:mm") : "";
            EXPECT_GE(written, each.earliest);
            EXPECT_LE(written, each.latest);
        }
    }
}

TEST_F(NotificationsTest, FullLivesAreTooEarlyForNobody)
{
    DRNotification row;
    row.ScheduleType = NotificationSchedule::Delay;
    row.Condition = "reach_full_live";
    row.ConditionValue = 45;
    Player().AddLive(-2);
    Energy().StartLifeNotFullCountDown(); // 30 minutes
    const std::pair<std::pair<int, int>, const char*> cases[] = {
        {{9, 0}, "10:30:00"}, {{8, 45}, "09:30:00"}, {{21, 0}, "22:30:00"}, {{21, 46}, "22:31:00"}};
    // The result is 90 minutes ahead at 9:00 and 21:00, but 45 minutes ahead at 8:45 and 21:46.
    // All of them lie beyond the 30 minutes that the lives need.
    for (auto [now, shown] : cases) {
        SetTime(now.first, now.second);
        EXPECT_EQ(GenerateFireTime(row)->Write("HH:mm:ss"), shown);
    }
}

TEST_F(NotificationsTest, NobodyIsCalledBackBeforeLivesAreFull)
{
    UseRows("|1|5|a|text|0|1|900|1000|home|full_live|0|0|0\n");
    Player().AddLive(-2);
    Energy().StartLifeNotFullCountDown(); // 30 minutes
    int sent = 0;
    // The window is 9:00 to 10:00 and the lives are full at 9:30, so many draws are needed to show
    // that no time before that gets through.
    for (int i = 0; i < 30; ++i) {
        notices.SendNotification();
        for (auto& each : phone.Scheduled()) {
            EXPECT_GE(each.fireTime.Write("HH:mm"), "09:30");
            ++sent;
        }
        notices.CleanNotification();
    }
    // Without this the test would also pass if nothing had ever been planned.
    EXPECT_GT(sent, 0);
}

TEST_F(NotificationsTest, RowsTakeTurnsAndTheMostImportantOfADelayIsEnough)
{
    UseRows("|1|5|a|text|0|1|2000|2130|home||0|0|0\n"
            "|2|5|b|text|0|1|2000|2130|home||0|0|0\n"
            "|3|5|c|text|0|1|2000|2130|home||0|0|0\n"
            "|4|6|d|text|0|2|60|10|home||0|0|0\n"
            "|5|7|e|text|0|2|60|20|home||0|0|0\n"
            "|6|8|f|text|0|2|90|20|home||0|0|0\n"
            "|7|9|g|text|0|3|90|20|home||0|0|0\n");
    // Three rows share notification 5, and 4 modulo 3 is 1, which picks the second, "b". The "{0}"
    // is part of the key as it stands.
    Preferences::SetInt("LOCAL_NOTI_{0}_INDEX5", 4);
    Frame::Pause(true);
    // Rows "d" and "e" have the same delay of 60, and 20 beats 10. Row "f" has a delay of its own
    // and stays.
    EXPECT_EQ(Scheduled(), "5:b 7:e 8:f");
    Frame::Pause(false);
    EXPECT_EQ(Scheduled(), "");
}

TEST_F(NotificationsTest, OneThatCameIsReportedAndCountsForItsDay)
{
    Ombrix::Plexo::PlexoAndroid::InitSDK();
    // A reference, so that later reports are seen through it.
    auto& reports = device::DesktopAdverts::Current().calls;
    UseRows("|1|5|a|text|0|2|1|10|home||0|0|1\n");
    notices.SendNotification();
    // The delay is one minute, so 62 s are enough for it to be shown.
    Run(62);
    EXPECT_TRUE(
        reports.back().starts_with(R"(LogEvent game_app_noti_status {"source":"normal","type":"5","action":"show")"));
    notices.SendNotification();
    // The row allows one a day, and today's has been shown.
    EXPECT_EQ(Scheduled(), "");

    // Stands for a tap on the notification. It is reported by the first OnLandPage and not again
    // by the second.
    phone.lastOpened = device::Notification{.id = 5, .data = R"({"id":5,"land":"home","noti_type":"local"})"};
    notices.OnLandPage();
    EXPECT_TRUE(reports.back().find(R"("action":"click")") != std::string::npos);
    size_t count = reports.size();
    notices.OnLandPage();
    EXPECT_EQ(reports.size(), count);

    SetTime(9, 0, 2);
    notices.SendNotification();
    EXPECT_EQ(Scheduled(), "5:a");
}

} // namespace
} // namespace NerioGame
