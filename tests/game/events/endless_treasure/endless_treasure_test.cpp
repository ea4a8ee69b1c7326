/*
 * Tests a treasure of nine drawers, opened one after the other in a loop, from the rules for when
 * it appears to the gifts for opening many. The manager's stored data holds the start time, the
 * number of opened drawers and the claimed gifts; the dialog and the cell on the home page show
 * that state. A cycle lasts 132 hours: 96 with the drawers in view and 36 without them, after
 * which the count begins at 0 again. The tests set the data or the clock and then let the manager
 * or the dialog take it up.
 */
#include "game/events/endless_treasure/endless_treasure_dialog.h"

#include "device/desktop/desktop_store.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using device::PurchaseStatus;
using MatchGame::Common::PuzzleMatchManager;

constexpr double hour = 3600;

// A player at home, on the third day and at level 33, who has just got the drawers
struct EndlessTreasureTest : GameTest
{
    // The first day and the level are stored before StartAtHome, so the manager finds the
    // conditions met when the game starts.
    EndlessTreasureTest()
    {
        PlaySince(2);
        Preferences::SetInt("next_level", 33);
        StartAtHome();
    }
    static EndlessTreasureManager& Manager() { return EndlessTreasureManager::Instance(); }
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    void PlaySince(int days)
    {
        // Counted in calendar dates: a first day two days ago makes today the third.
        Preferences::SetText("user_active_day_date", WriteJson((wallClock.utc - TimeSpan::FromDays(days)).Date()));
    }
    // Moves the start of the cycle into the past; Init then makes the manager work out its state
    // from it, as after a new start.
    void BegunBefore(double seconds)
    {
        Manager().Data().startTicks = (WallClock::Utc() - TimeSpan::FromSeconds(seconds)).ticks;
        Manager().Init();
    }
    // Sets the total and the place in the loop to the same number, which must happen before the
    // dialog opens and reads them. The first drawer on show is then the next to be opened.
    EndlessTreasureDialog& Open(int opened)
    {
        Manager().Data().packCount = Manager().Data().loopPosition = opened;
        UIExtension::OpenUIForm(UIFormType::EndlessTreasureDialog);
        Run(1);
        return *UIExtension::Get<EndlessTreasureDialog>(UIFormType::EndlessTreasureDialog);
    }
    static std::string TextOf(std::string_view path) { return Element(path)->GetBelow<Text>()->GetText(); }
    static Ref<TreasureItem> Drawer(int slot)
    {
        return Element("EndlessTreasureDialog/drawers")->GetAllBelow<TreasureItem>().at(static_cast<size_t>(slot));
    }
    static void TapDrawer(int slot) { Drawer(slot)->ClickPurchase(); }
    // The button can be tapped only after the goods have been presented, hence the three seconds.
    void TakeGoods(std::string_view dialog)
    {
        Run(3);
        Tap(std::string(dialog) + "/button");
    }
};

TEST_F(EndlessTreasureTest, ComeOnTheThirdDayBehindLevel32)
{
    struct Case
    {
        int level, daysBefore;
        bool isThere;
    };
    // Level 32 on the third day and level 33 on the second both fail, so each condition counts for
    // itself. ResetRecord makes the manager decide anew for each case.
    for (auto [level, daysBefore, isThere] : {Case{33, 2, true}, {32, 2, false}, {33, 1, false}, {90, 40, true}}) {
        PuzzleMatchManager::SetCurrentLevel(level);
        PlaySince(daysBefore);
        Manager().ResetRecord();
        EXPECT_EQ(Manager().IsActive(), isThere) << level << " " << daysBefore;
    }
}

TEST_F(EndlessTreasureTest, StayForFourDaysAndComeBackFullAfterOneAndAHalf)
{
    Manager().Data().packCount = 7;
    // One minute is left of the 96 hours. When it is over, the time left reads -1 and the cell
    // disappears without a restart.
    BegunBefore(96 * hour - 60);
    EXPECT_TRUE(Manager().IsActive());
    EXPECT_EQ(Manager().GetLeftTime(), 60);
    EXPECT_EQ(TextOf("MainPageUI/endlessTreasureCell/pill"), "00:01:00");
    Run(61);
    EXPECT_FALSE(Manager().IsActive());
    EXPECT_EQ(Manager().GetLeftTime(), -1);
    EXPECT_FALSE(Element("MainPageUI/endlessTreasureCell"));

    // The level is now too low for a first appearance, yet the drawers come back: the conditions
    // aren't asked again. One second before 132 hours the old count of 7 still stands.
    PuzzleMatchManager::SetCurrentLevel(20);
    BegunBefore(132 * hour - 1);
    EXPECT_FALSE(Manager().IsActive());
    EXPECT_EQ(Manager().Data().packCount, 7);
    Run(1.5);
    EXPECT_TRUE(Manager().IsActive());
    EXPECT_EQ(Manager().Data().packCount, 0);
    EXPECT_TRUE(Element("MainPageUI/endlessTreasureCell"));

    // After 97 hours away the drawers' time is over. The cell must be gone as soon as the game
    // resumes, before a further frame runs.
    Frame::Pause(true); // no frames come while the player is away
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(97 * hour);
    Frame::Pause(false);
    EXPECT_FALSE(Element("MainPageUI/endlessTreasureCell"));
}

TEST_F(EndlessTreasureTest, GiftsThatNobodyTookAreHandedOverWhenTheyComeBack)
{
    // With 14 drawers opened, the gifts for 6 and 12 are due, and the first is marked as claimed.
    // The new cycle hands over the second, 800 coins, before its record is lost.
    Manager().Data().packCount = 14;
    Manager().Data().onceClaimed = {0};
    int coins = Player().CoinCount;
    BegunBefore(132 * hour);
    EXPECT_EQ(Manager().Data().packCount, 0);
    TakeGoods("CommonRewardsDialog");
    Run(3);
    EXPECT_EQ(Player().CoinCount, coins + 800);
    EXPECT_FALSE(Manager().HasUnPickUpPack());
}

TEST_F(EndlessTreasureTest, EachDayHasItsFirstLook)
{
    EXPECT_TRUE(Manager().CheckDayFirstOpen());
    EXPECT_FALSE(Manager().CheckDayFirstOpen());
    // The first finished level of a day is noted apart from the first opening, so one doesn't use
    // up the other.
    EXPECT_TRUE(Manager().CheckDayFinshLevelFirst());
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    EXPECT_TRUE(Manager().CheckDayFirstOpen());
    // 100 hours in, and a day later at 124, the drawers are away, since they return only after
    // 132. A new day alone therefore brings no first look.
    BegunBefore(100 * hour);
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    EXPECT_FALSE(Manager().CheckDayFirstOpen());
}

TEST_F(EndlessTreasureTest, AFreeDrawerGivesItsThingsOnceAndTheNextOpens)
{
    auto& dialog = Open(7);
    EXPECT_EQ(Drawer(0)->GetBelow<ItemIcon>()->GetBelow<Text>()->GetText(), "+100");
    EXPECT_EQ(Drawer(0)->Owner().GetAllBelow<ItemIcon>().at(1)->GetBelow<Text>()->GetText(), "20min");

    // Slot 1 is still locked, so a tap only shows what is inside and opens nothing.
    TapDrawer(1);
    EXPECT_TRUE(Element("EndlessTreasureDialog/boxRewardTips"));
    EXPECT_EQ(Manager().Data().packCount, 7);
    dialog.HideTips();

    TapDrawer(0);
    // The second tap must not open another drawer. The place in the loop moves on at once, while
    // the diamonds wait until the goods are taken.
    TapDrawer(0);
    EXPECT_EQ(Manager().Data().loopPosition, 8);
    EXPECT_EQ(Player().DiamondCount, 0);
    TakeGoods("CommonRewardsDialog");
    RunUntil([] { return Player().DiamondCount == 100; });
    Run(1);
    dialog.OnCloseClick(); // not while the drawers move
    EXPECT_TRUE(IsOpen(UIFormType::EndlessTreasureDialog));
    Run(4);
    EXPECT_EQ(TextOf("EndlessTreasureDialog/seat"), "8");
    // Drawers 7 and 8 are followed by 0 and 1, because the loop has nine. The third slot therefore
    // shows index 1.
    EXPECT_EQ(Drawer(0)->Index, 8);
    EXPECT_FALSE(Drawer(0)->IsLock);
    EXPECT_EQ(Drawer(2)->Index, 1);
    EXPECT_TRUE(Drawer(2)->IsLock);
    dialog.OnCloseClick();
    EXPECT_FALSE(IsOpen(UIFormType::EndlessTreasureDialog));
}

TEST_F(EndlessTreasureTest, APaidDrawerOpensWithItsPurchase)
{
    Open(8);
    // The store's answer has to be queued before the tap that asks for it. A cancelled purchase
    // leaves the count at 8.
    device::DesktopStore::Current().answers.Add(PurchaseStatus::Cancelled);
    TapDrawer(0);
    Run(1);
    EXPECT_EQ(Manager().Data().packCount, 8);

    device::DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    TapDrawer(0);
    Run(1);
    EXPECT_EQ(Manager().Data().packCount, 9);
    // Bought diamonds are credited with the purchase itself, before the goods are taken, unlike
    // those of a free drawer.
    EXPECT_EQ(Player().DiamondCount, 6000);
    TakeGoods("PurchaseSuccessDialogExp");
    Run(6);
    EXPECT_EQ(Drawer(0)->Index, 0);
    EXPECT_TRUE(Manager().HasFreeReward());

    // A purchase that arrives late doesn't open any of the new drawers.
    Manager().Sold(42);
    EXPECT_EQ(Manager().Data().packCount, 9);
}

TEST_F(EndlessTreasureTest, TheyAreFullAgainForWhoLeftThemOpenAndComesBackLater)
{
    // The dialog stays open over the change of cycle. It has to show the new count of 0, and its
    // first drawer must work, instead of keeping the state from before the pause.
    Open(7);
    Frame::Pause(true);
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(132 * hour);
    Frame::Pause(false);
    Run(1);
    EXPECT_EQ(TextOf("EndlessTreasureDialog/seat"), "0");
    TapDrawer(0);
    EXPECT_EQ(Manager().Data().loopPosition, 1);
}

TEST_F(EndlessTreasureTest, ManyDrawersBringGifts)
{
    using Booster = BoosterInventory::BoosterType;
    auto shows = [](std::string_view mark) { return bool(Element(Format("EndlessTreasureDialog/gift1/{0}", mark))); };
    Open(5);
    EXPECT_FALSE(shows("imageDot"));
    Tap("EndlessTreasureDialog/gift1");
    EXPECT_TRUE(Element("EndlessTreasureDialog/boxRewardTips"));
    EXPECT_FALSE(Manager().HasUnPickUpPack());
    // Closed first, so that the next Open builds the dialog from the new count. The first gift is
    // due from the sixth drawer on.
    UIExtension::CloseUIForm(UIFormType::EndlessTreasureDialog);
    Run(1);

    Open(6);
    EXPECT_TRUE(Manager().HasUnPickUpPack());
    EXPECT_TRUE(shows("imageDot"));
    EXPECT_FALSE(shows("imageTrick"));
    int coins = Player().CoinCount, lipsticks = BoosterInventory::GetBoosterCount(Booster::Bomb);
    Tap("EndlessTreasureDialog/gift1");
    // The claim is recorded with the tap and the goods are booked as a debt, so a second tap can't
    // claim them again; coins and booster follow when the pop-up is taken.
    EXPECT_TRUE(Manager().Data().IsClaimed(0));
    EXPECT_EQ(Player().CoinCount, coins);
    EXPECT_EQ(ProxyManager::owedProxy()->Model().debts.size(), 1);
    TakeGoods("CommonRewardsDialog");
    Run(3);
    EXPECT_EQ(Player().CoinCount, coins + 400);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(Booster::Bomb), lipsticks + 1);
    EXPECT_FALSE(Manager().HasUnPickUpPack());
    EXPECT_FALSE(shows("imageDot"));
    EXPECT_TRUE(shows("imageTrick"));
    Tap("EndlessTreasureDialog/gift1");
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::CommonRewardsDialog));
    EXPECT_EQ(Manager().Data().packCount, 6);
}

TEST_F(EndlessTreasureTest, TheBarGivesEachGiftAnEqualPart)
{
    auto& dialog = Open(0);
    struct Case
    {
        int opened;
        float filled;
    };
    // The gifts are due at 6, 12 and 21 drawers, and each fills a third of the bar however many
    // drawers it takes. Ten give 1/3 + 4/6 of a third = 0.5556, fifteen give 2/3 + 3/9 of a third
    // = 0.7778, and beyond 21 the bar stays full.
    for (auto [opened, filled] :
         {Case{0, 0}, {3, 0.1667f}, {6, 0.3333f}, {9, 0.5f}, {10, 0.5556f}, {15, 0.7778f}, {21, 1}, {40, 1}})
        EXPECT_NEAR(dialog.GetProcessFillAmount({.packCount = opened}), filled, 1e-4) << opened;
}

} // namespace
} // namespace NerioGame
