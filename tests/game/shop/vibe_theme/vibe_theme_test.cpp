/*
 * Follows the weekly theme packs from the player's seventh day on: which pack is on offer, how
 * long it lasts, and what a purchase or the end of a week does to the home page, the shop and the
 * pack's dialog. Most tests begin with StartOnDay7, move the wall clock by whole days and ask
 * VibeThemeManager again. The manager works from the date and the saved purchases, so a new
 * instance must come to the same answer.
 */
#include "device/desktop/desktop_store.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/bought.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using device::DesktopStore;
using device::PurchaseStatus;
using MatchGame::Common::PuzzleMatchManager;

constexpr int starter = 2;

// 14 May 2024, 11:30, on the player's seventh day
struct VibeThemeTest : GameTest
{
    // The preferences have to be written before StartAtHome, so that the game finds them when it
    // starts. 8 May counts as day 1, which makes 14 May day 7. The date is stored as JSON, hence
    // the quotes inside the raw string.
    void StartOnDay7(int level = 30)
    {
        Preferences::SetText("user_active_day_date", R"("2024-05-08T00:00:00")");
        Preferences::SetInt("next_level", level);
        StartAtHome();
    }
    // Moves the clock only; forms notice it when frames run afterwards.
    void Pass(double days) { wallClock.utc = wallClock.utc + TimeSpan::FromDays(days); }
    static VibeThemeManager& Themes() { return VibeThemeManager::Instance(); }
    static int Diamonds() { return ProxyManager::userProxy()->Model().DiamondCount; }
    // The element must exist, as the result of Element isn't checked.
    static std::string TextAt(std::string_view path) { return Element(path)->Get<Text>()->GetText(); }
};

TEST_F(VibeThemeTest, EachWeekHasItsPackAndItsLook)
{
    StartOnDay7();
    struct
    {
        int day, row, look;
    } cases[] = {{7, 34, 0}, {13, 34, 0}, {14, 35, 1}, {34, 37, 3}, {35, 38, 0}, {63, 38, 0}};
    // A new pack comes every seven days from day 7, and the last one stays: day 34 is in the
    // fourth week and gives 37, day 35 gives 38, and so does day 63. The looks go round in fours,
    // so row 38 has look 0 again.
    for (auto& [day, row, look] : cases) {
        Themes().GmInfo(day);
        EXPECT_EQ(Themes().ShowIconId(), row) << day;
        EXPECT_EQ(Themes().GetPos(), look) << day;
    }
    Themes().GmInfo(6);
    EXPECT_EQ(Themes().ShowIconId(), -1);
}

TEST_F(VibeThemeTest, NeedsLevel30AndEndsAtMidnight)
{
    StartOnDay7(29);
    EXPECT_EQ(Themes().ShowIconId(), -1);
    PuzzleMatchManager::SetCurrentLevel(30);
    EXPECT_EQ(Themes().ShowIconId(), 34);
    // From 11:30 to the midnight that begins day 14 it is 6 days and 12.5 hours; the minutes are
    // dropped while whole days remain. Below a day the text changes to hours, minutes and seconds.
    EXPECT_EQ(Themes().leftTime(), "6d 12h");
    Pass(6);
    EXPECT_EQ(Themes().leftTime(), "12:29:54");

    int told = 0;
    EventManager::Instance().AddEventListener(Constant::Event::SalesDialogPurchased, Bind(this, [&told] { ++told; }));
    Pass(1);
    EXPECT_EQ(Themes().leftTime(), "6d 12h");
    EXPECT_EQ(Themes().ShowIconId(), 35);
    // No frame has run since the week changed, so the event came out of the two calls above, and
    // once although both of them look at the new week.
    EXPECT_EQ(told, 1);
}

TEST_F(VibeThemeTest, ABoughtPackIsGoneUntilTheNextWeek)
{
    StartOnDay7();
    ASSERT_TRUE(Element("MainPageUI/vibeCell"));
    Tap("MainPageUI/vibeCell");
    Run(1);
    EXPECT_EQ(TextAt("VibeThemePackDialog/ribbon/title"), "Beach day");
    // A no-break space joins the words to the time. The escape takes exactly four hex digits, so
    // the 6 after it is already part of the text.
    EXPECT_EQ(TextAt("VibeThemePackDialog/countdown"), "Ends in\u00A06d 12h");
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Tap("VibeThemePackDialog/buy");
    Run(1);
    EXPECT_EQ(Diamonds(), 5000);
    EXPECT_FALSE(IsOpen(UIFormType::VibeThemePackDialog));
    EXPECT_FALSE(Element("MainPageUI/vibeCell"));

    VibeThemeManager::DestroyInstance(); // as after a restart
    Themes().Init();
    EXPECT_EQ(Themes().ShowIconId(), -1);
    // Day 14: the purchase closed the offer for its own week, not for the next pack.
    Pass(7);
    EXPECT_EQ(Themes().ShowIconId(), 35);
}

TEST_F(VibeThemeTest, TheShopSellsItToo)
{
    StartOnDay7();
    BoughtBefore(starter);
    UIExtension::OpenUIForm(UIFormType::ShopDialog);
    Run(1);
    EXPECT_EQ(TextAt("ShopDialog/week/title"), "Beach day");
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Tap("ShopDialog/week/buy");
    Run(1);
    EXPECT_FALSE(Element("ShopDialog/week"));
    EXPECT_EQ(Themes().ShowIconId(), -1);
}

TEST_F(VibeThemeTest, TheDialogGoesWithItsWeek)
{
    StartOnDay7();
    int closed = 0;
    VibeThemePackOpenData data{34, 5, 0, Bind(this, [&closed] { ++closed; })};
    UIExtension::OpenUIForm(UIFormType::VibeThemePackDialog, data);
    Run(1);
    ASSERT_TRUE(IsOpen(UIFormType::VibeThemePackDialog));
    // Row 34 belongs to the week that has just ended, so the open dialog must close by itself and
    // call back once. The same data is used again below, when it is already out of date.
    Pass(7);
    Run(1.5);
    EXPECT_FALSE(IsOpen(UIFormType::VibeThemePackDialog));
    EXPECT_EQ(closed, 1);
    UIExtension::OpenUIForm(UIFormType::VibeThemePackDialog, data); // a dialog that had waited for its turn
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::VibeThemePackDialog));
}

} // namespace
} // namespace NerioGame
