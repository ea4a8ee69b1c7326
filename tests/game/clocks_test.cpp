/*
 * Plays four weeks against a simulated clock in several time zones and checks that timed things
 * last their full hours and daily ones come once a day. The clock runs in UTC, and the zone only
 * decides which local day it is. Each visit notes when running things will end, takes what is on
 * offer and buys again what has run out. The notes are compared as a whole at the end, so one
 * thing too many fails as surely as one that is missing.
 */
#include <cmath>
#include <map>
#include <set>

#include "device/desktop/desktop_notifications.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::BoosterType;

constexpr double hour = 3600; // s

// How many hours a place is ahead of UTC, and when this changes in the given year
struct Zone
{
    const char* name;
    int year;
    // The offset holds until the first change. Each change gives the moment in UTC and the offset
    // from then on, so they have to be in order of time.
    double ahead;
    std::vector<std::pair<DateTime, double>> changes;
};

const Zone london{"London", 2024, 0, {{DateTime::Of(2024, 3, 31, 1), 1}, {DateTime::Of(2024, 10, 27, 1), 0}}};
const Zone berlin{"Berlin", 2024, 1, {{DateTime::Of(2024, 3, 31, 1), 2}, {DateTime::Of(2024, 10, 27, 1), 1}}};
const Zone newYork{"NewYork", 2024, -5, {{DateTime::Of(2024, 3, 10, 7), -4}, {DateTime::Of(2024, 11, 3, 6), -5}}};
// Both changes fall on midnight. At 03:00 UTC it is midnight three hours behind, and the clocks go
// back to 23:00, so the day just ended has its last hour twice. In September a day begins at
// 01:00. The cases below therefore name the day before.
const Zone santiago{"Santiago", 2024, -3, {{DateTime::Of(2024, 4, 7, 3), -4}, {DateTime::Of(2024, 9, 8, 4), -3}}};
const Zone tokyo{"Tokyo", 2024, 9, {}};
// The clocks move by half an hour only, which shows up code that counts in whole hours.
const Zone lordHowe{
    "LordHowe", 2024, 11, {{DateTime::Of(2024, 4, 6, 15), 10.5}, {DateTime::Of(2024, 10, 5, 15, 30), 11}}};
const Zone apia{
    "Apia",
    2011, // a year without a 30 December in Samoa
    -10,
    {{DateTime::Of(2011, 4, 2, 14), -11}, {DateTime::Of(2011, 9, 24, 14), -10}, {DateTime::Of(2011, 12, 30, 10), 14}}};

struct Case
{
    const Zone& home;
    int month, day;               // the day on which the season ends
    const Zone* flight = nullptr; // where the player spends a week
};

// GoogleTest finds this by its name and would otherwise print the bytes of the case.
void PrintTo(const Case& where, std::ostream* out)
{
    *out << where.home.name << (where.flight ? " with a flight" : "");
}

// A player who looks in four times a day, for four weeks, and takes whatever there is. They have everything that runs
// by the clock. On the twentieth day, the clocks change or the year ends.
class ClocksTest : public GameTest, public testing::WithParamInterface<Case>
{
protected:
    void LiveIn(const Zone& zone)
    {
        wallClock.offset = static_cast<int64_t>(zone.ahead * hour);
        // Changes of the zone lived in before must not stay behind.
        wallClock.changes.clear();
        for (auto& [utc, ahead] : zone.changes) wallClock.changes.push_back({utc, static_cast<int64_t>(ahead * hour)});
    }

    static DateTime LocalTime(DateTime utc)
    {
        return utc + TimeSpan::FromSeconds(static_cast<double>(WallClock::LocalOffset(utc)));
    }
    double HoursPlayed() const { return (wallClock.utc - begin).TotalHours(); }
    int Day() const { return (LocalTime(wallClock.utc).Date() - firstDay).Days(); }

    // --- The way through the weeks

    void Begin()
    {
        // Counted from 0, the given day is day 19.
        firstDay = DateTime::Of(home.year, GetParam().month, GetParam().day) - TimeSpan::FromDays(19);
        LiveIn(home);
        DateTime noon = firstDay + TimeSpan::FromSeconds(12 * hour);
        // Turns local noon into UTC by taking off the offset. In Berlin in winter, LocalTime(noon)
        // is 13:00, one hour is taken off, and the clock starts at 11:00 UTC. No change of the
        // clocks is near enough to the first day to disturb this.
        wallClock.utc = noon - (LocalTime(noon) - noon);
        begin = wallClock.utc;
        Preferences::SetText("user_active_day_date", WriteJson(firstDay - TimeSpan::FromDays(7)));
        Preferences::SetInt("next_level", 50);
        StartAtHome();
        UITesting::Set(false); // seasons come and go

        // These three start at hour 0, which is why they are expected to end after 120, 48 and 168
        // hours.
        TileCollectManager::Instance().FirstOpen();
        while (!Piggy().Data().isFull) Piggy().LevelSuccessAddProgress();
        Clubs().StartNewVip();
        LookIn();
    }

    void SleepAndLookIn(double hours)
    {
        Frame::Focus(false);
        Frame::Pause(true);
        // The notices are checked while the game is paused and before the clock moves, when they
        // still lie ahead.
        CheckNotices();
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(hours * hour);
        Frame::Pause(false);
        Frame::Focus(true);
        Run(0.1);
        LookIn();
    }

    void SleepUntilBeforeMidnight(double seconds)
    {
        TimeSpan before = TimeSpan::FromSeconds(seconds);
        DateTime then = wallClock.utc;
        // Searches second by second for the change of the local date, so that days of 23 or 25
        // hours come out right. From 18:00, with 1800 seconds, it stops at 23:30.
        while (LocalTime(then + before).Date() == LocalTime(wallClock.utc).Date())
            then = then + TimeSpan::FromSeconds(1);
        SleepAndLookIn((then - wallClock.utc).TotalHours());
    }

    void StartAgain()
    {
        std::map<std::string, std::string> stored;
        // Only the preferences outlive the restart, so anything the game keeps just in memory
        // shows up as lost.
        for (auto& key : Preferences::Keys()) stored[key] = Preferences::GetText(key);
        Restart("");
        for (auto& [key, text] : stored) Preferences::SetText(key, text);
        StartAtHome();
        UITesting::Set(false);
        LookIn();
    }

    // --- What the player sees and takes

    void LookIn()
    {
        seen.insert(Day());
        LookAtEvents();
        TakeWhatEachDayBrings();
        UseWhatWasBought();
        for (auto form :
             {UIFormType::CoinRushWinDialog, UIFormType::CorvelleSeasonOpenOverDialog, UIFormType::CommonRewardsDialog})
            UIExtension::CloseUIForm(form);
        Step(2);
    }

    void LookAtEvents()
    {
        auto& drawers = EndlessTreasureManager::Instance();
        Ends("drawers", drawers.IsActive() ? drawers.GetLeftTime() : 0);
        Ends("streak", StreakWinManager::Instance().GetLeftTime());
        Ends("collection", TileCollectManager::Instance().HasLeftTime());
        Ends("piggy bank", Piggy().GetRemainTime());
        Ends("club", Clubs().newVipRemainTime);
        if (Piggy().CheckAndShowPopupLastBuyTips()) days["last chance"].push_back(Day());
        Changes("pack of the week", VibeThemeManager::Instance().ShowIconId());
        Changes("season", Season().CurrentCycleCount());
    }

    // Notes when this is to end, in hours since noon of the first day. The same end is noted once.
    void Ends(const std::string& what, double secondsLeft)
    {
        // Rounding to a tenth of an hour swallows the seconds that the visits themselves take.
        // With 6 hours played and 114 left, the end is 120, and later visits arrive at the same
        // number.
        double end = std::round((HoursPlayed() + secondsLeft / hour) * 10) / 10;
        auto& known = ends[what];
        if (secondsLeft > 0 && (known.empty() || known.back() != end)) known.push_back(end);
        // With no time left, the end is simply now, which must not lie before the end noted last.
        // This also holds after the clock has been put back from hour 72 to 48, where the piggy
        // bank ends.
        EXPECT_TRUE(known.empty() || end >= known.back()) << what << " is over too early";
    }

    void Changes(const std::string& what, int number)
    {
        // The number starts at 0, so the first one that isn't 0 counts as a change on day 0.
        if (std::exchange(numbers[what], number) != number) days[what].push_back(Day());
    }

    void TakeWhatEachDayBrings()
    {
        // A counter of 0 means that nothing was taken today. Taking raises it, so a second entry
        // for a day would show that it was reset too early.
        if (ShopManager::Instance().FreeDiamondsTaken() == 0) {
            ShopManager::Instance().RecordShopAdWatch();
            days["diamonds"].push_back(Day());
        }
        auto& race = CoinRushManager::Instance();
        if (race.TodayGetRewardCount() == 0) {
            race.StartCoinRush();
            for (int level = 0; level < CoinRushManager::Max_Level; ++level) race.AddLevel();
            race.CheckShowWinDialog({});
            days["race"].push_back(Day());
        }
        if (Clubs().CanGetGoldDailyReward(VipLevel::CrownVIP)) {
            Clubs().UpdateDailyRewardGotDay(VipLevel::CrownVIP);
            days["gift of the club"].push_back(Day());
        }
    }

    // Buys thirty hours of each, and more when they are over.
    void UseWhatWasBought()
    {
        constexpr int bought = 30 * 3600;
        auto& energy = EnergyCDManager::Instance();
        EXPECT_EQ(ProxyManager::userProxy()->Model().LiveCount, 5);
        // The old end is checked before more is bought, and the new one is noted on the next
        // visit. Thirty hours are five visits, so the supply runs out just as the player looks in.
        Ends("lives", energy.IsInNoConsumeStatus() ? energy.GetNoConsumeTime() : 0);
        if (!energy.IsInNoConsumeStatus()) energy.StartLifeNotConsumeCountDown(bought);
        for (auto [name, type] :
             {std::pair("rocket", BoosterType::BoardHorizontalBomb), {"column", BoosterType::BoardVerticalBomb}}) {
            int left = BoosterInventory::GetUnlimitedTimeLeft(type);
            Ends(name, left);
            if (left == 0) BoosterInventory::AddUnlimitedTime(type, bought);
        }
    }

    // Notices that are meant for a time of the day come at that time.
    void CheckNotices()
    {
        const std::map<int, std::pair<int, int>> windows = {
            {11001, {1200, 1230}}, {11002, {1900, 1930}}, {11003, {900, 930}}, {11004, {1730, 1800}}};
        for (auto& notice : device::DesktopNotifications::Current().Scheduled()) {
            EXPECT_GT(notice.fireTime, wallClock.utc);
            auto window = windows.find(notice.id);
            if (window == windows.end()) continue;
            DateTime local = LocalTime(notice.fireTime);
            // 12:05 becomes 1205, which can be compared with the windows above.
            int time = local.Hour() * 100 + local.Minute();
            EXPECT_TRUE(time >= window->second.first && time <= window->second.second) << notice.id << " at " << time;
        }
    }

    static PiggyBankManager& Piggy() { return PiggyBankManager::Instance(); }
    static GlobalVipDataManager& Clubs() { return GlobalVipDataManager::Instance(); }

    const Zone& home = GetParam().home;
    DateTime firstDay, begin;
    std::set<int> seen; // days, from 0
    std::map<std::string, std::vector<double>> ends;
    std::map<std::string, std::vector<int>> days;
    std::map<std::string, int> numbers;
};

TEST_P(ClocksTest, AllComesOnceAndLastsAsLongAsItWasTo)
{
    // One hour less than four weeks, so that the visit at hour 672 is the last.
    constexpr double weeks = 28 * 24 - 1;
    const Zone& other = GetParam().flight ? *GetParam().flight : home;
    double restart = 0;
    Begin();
    while (HoursPlayed() < 3 * 24) SleepAndLookIn(6);
    // Going back a day and forward again must neither end anything nor give anything twice.
    SleepAndLookIn(-24); // the date is wrong for a moment
    SleepAndLookIn(24);
    while (Day() < 8) SleepAndLookIn(6);
    LiveIn(other);
    while (Day() < 15) SleepAndLookIn(6);
    // Tokyo reaches day 15 while it is still 18:00 on day 14 in Berlin, so day 15 begins a second
    // time at home and must bring nothing new.
    LiveIn(home);
    while (Day() < 19 || LocalTime(wallClock.utc).Hour() < 16) SleepAndLookIn(6);

    // Weeks and the season end with this day.
    SleepUntilBeforeMidnight(hour / 2);
    StartAgain();
    restart = HoursPlayed();
    SleepUntilBeforeMidnight(10);
    // Midnight passes while the game is running; on other days it passes during sleep.
    Run(20);
    LookIn();
    // Returns to the rhythm of six hours since the start, 72 seconds late so that whatever ends on
    // the hour is over. From hour 468.01, this sleeps 6.01 hours.
    SleepAndLookIn(6.02 - std::fmod(HoursPlayed(), 6));
    while (HoursPlayed() < weeks) SleepAndLookIn(6);

    std::vector<double> each30;
    for (double end = 30; end < weeks + 30; end += 30) each30.push_back(end);
    // The collection and the streak run for another 120 hours from the restart. The rounding is
    // that of Ends().
    double again = std::round((restart + 120) * 10) / 10;
    // The drawers last 96 hours and return 36 hours after their end, so their ends lie 132 hours
    // apart.
    EXPECT_EQ(ends, (std::map<std::string, std::vector<double>>{{"club", {168}},
                                                                {"collection", {120, again}},
                                                                {"column", each30},
                                                                {"drawers", {96, 228, 360, 492, 624, 756}},
                                                                {"lives", each30},
                                                                {"piggy bank", {48}},
                                                                {"rocket", each30},
                                                                {"streak", {120, again}}}));
    // The days that were really seen are used instead of a count, because a day can be missing:
    // Samoa skips day 18 in the case at the end of the year.
    std::vector<int> each(seen.begin(), seen.end());
    // The piggy bank's last chance comes at hour 48, noon of day 2. A new week begins after day
    // 19, so packs change on day 20 and at steps of seven from there. The club gives seven gifts,
    // although it lasts until noon of day 7.
    EXPECT_EQ(days, (std::map<std::string, std::vector<int>>{{"diamonds", each},
                                                             {"gift of the club", {0, 1, 2, 3, 4, 5, 6}},
                                                             {"last chance", {2}},
                                                             {"pack of the week", {0, 6, 13, 20, 27}},
                                                             {"race", each},
                                                             {"season", {0, 20}}}));
}
// The names are built from zone, month and day and must be unique. A second case with the same
// three but another flight would clash.
INSTANTIATE_TEST_SUITE_P(
    Zones, ClocksTest,
    testing::Values(Case{london, 3, 31}, Case{london, 10, 27}, Case{london, 12, 31}, Case{berlin, 3, 31},
                    Case{berlin, 10, 27}, Case{berlin, 12, 31, &tokyo}, Case{newYork, 3, 10}, Case{newYork, 11, 3},
                    Case{newYork, 12, 31}, Case{santiago, 4, 6}, Case{santiago, 9, 7}, Case{santiago, 12, 31},
                    Case{tokyo, 12, 31}, Case{lordHowe, 4, 7}, Case{lordHowe, 10, 6}, Case{lordHowe, 12, 31},
                    Case{apia, 4, 2}, Case{apia, 9, 24}, Case{apia, 12, 31}),
    [](auto& info) { return Format("{0}_{1}_{2}", info.param.home.name, info.param.month, info.param.day); });

} // namespace
} // namespace NerioGame
