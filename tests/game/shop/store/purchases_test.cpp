/*
 * Buys through BusinessManager against a scripted desktop store and checks that money and goods
 * stay together, even when the game ends in between. The store keeps paid orders under a
 * preference key until the game confirms them, and the game does that after it has saved the
 * goods. Tests that restart use their own folder for the preferences, since what isn't written
 * there is lost with the restart. Buy collects the callbacks in a text that TakeLog reads and
 * empties.
 */
#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_store.h"
#include "engine/io/preferences.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using device::DesktopStore;
using device::PurchaseStatus;

constexpr int diamonds = 5; // a row: 1,000, and 1,000 more the first time
// The text stored under the second key maps order ids to products and is "{}" once each order has
// been confirmed.
constexpr std::string_view diamondsId = "velmora.diamonds.1", unfinished = "Desktop.UnfinishedPurchases";

class PurchasesTest : public GameTest
{
protected:
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static int Bought() { return ShopManager::Instance().GetPurchaseCount(diamonds); }

    void Buy(std::string_view product, PurchaseStatus answer, float seconds = 0)
    {
        DesktopStore::Current().answers.Add(answer, seconds);
        auto rewarded = [this](const std::string& id) { log += "rewarded " + id + " "; };
        auto fail = [this](int reason) { log += Format("fail {0} ", reason); };
        BusinessManager::Instance().BuyProduct(product, Bind(this, rewarded), 100, Bind(this, fail), {}, true);
    }
    std::string TakeLog() { return std::exchange(log, {}); }

    std::string log;
};

TEST_F(PurchasesTest, ABoughtPackIsGrantedCountedAndShown)
{
    StartAtHome();
    Buy(diamondsId, PurchaseStatus::Bought, 0.1f);
    // The store takes 0.1 seconds, so after two steps the waiting sign is still up.
    Step(2);
    EXPECT_TRUE(UIManager::IsLoading());
    Run(0.2);
    EXPECT_FALSE(UIManager::IsLoading());
    EXPECT_EQ(TakeLog(), "rewarded velmora.diamonds.1 ");
    EXPECT_TRUE(IsOpen(UIFormType::PurchaseSuccessDialogExp));
    EXPECT_EQ(Player().DiamondCount, 2000);
    EXPECT_EQ(Bought(), 1);
    EXPECT_EQ(IAPManager::LastPurchaseLevel(), 1);
    EXPECT_DOUBLE_EQ(ShopManager::TotalPaid(), 0.99);
    EXPECT_EQ(Preferences::GetText(unfinished), "{}");

    Buy(diamondsId, PurchaseStatus::Bought);
    Run(0.2);
    EXPECT_EQ(Player().DiamondCount, 3000);
    EXPECT_EQ(Bought(), 2);
}

// Crystals open the Gold Club, which is there from the fifth part of the story on.
TEST_F(PurchasesTest, CrystalsComeWithTheDialogThatShowsThemOrWithTheNextStart)
{
    TestFolder folder;
    Preferences::Open(folder / "player");
    StartAtHome();
    ProxyManager::userProxy()->Model().StoryLineConfig = {1, 2, 3, 4, 5};
    ProxyManager::userProxy()->Model().ChapterID = 5;
    Buy("velmora.diamonds.2", PurchaseStatus::Bought);
    RunUntil(Bind(this, [this] { return !log.empty(); }));
    EXPECT_EQ(Player().DiamondCount, 11200);
    EXPECT_EQ(Player().CrystalCount, 0); // the dialog, which pays the crystals, opens with the next frame
    Preferences::FlushAndWait();
    // The game ends before the dialog could pay. The 5 crystals were saved as owed, and the next
    // start pays them; the purchase after it brings another 5 through its dialog.
    Restart(folder / "player");
    StartAtHome();
    EXPECT_EQ(Player().CrystalCount, 5);
    Buy("velmora.diamonds.2", PurchaseStatus::Bought);
    Run(0.2);
    EXPECT_EQ(Player().CrystalCount, 10);
}

// A membership brings nothing to unwrap before there are crystals.
TEST_F(PurchasesTest, WhatHasNothingToUnwrapGoesOnAtOnce)
{
    StartAtHome();
    int closed = 0;
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    BusinessManager::Instance().BuyProduct("velmora.crown", {}, 8, {}, Bind(this, [&closed] { ++closed; }));
    Run(0.3);
    EXPECT_FALSE(IsOpen(UIFormType::PurchaseSuccessDialogExp));
    EXPECT_EQ(closed, 1);
}

TEST_F(PurchasesTest, WhoPaysNothingGetsNothingAndHearsWhy)
{
    StartAtHome();
    Buy(diamondsId, PurchaseStatus::Cancelled);
    Run(0.2);
    // Reason 4 is the player's own choice and stays without a dialog, reason 1 is a failure and
    // opens one.
    EXPECT_EQ(TakeLog(), "fail 4 ");
    EXPECT_FALSE(IsOpen(UIFormType::PurchaseFailedDialog));
    Buy(diamondsId, PurchaseStatus::Failed);
    Run(0.2);
    EXPECT_EQ(TakeLog(), "fail 1 ");
    EXPECT_TRUE(IsOpen(UIFormType::PurchaseFailedDialog));
    EXPECT_EQ(Player().DiamondCount, 0);
    EXPECT_EQ(Bought(), 0);
}

// An advert was closed after she had chosen something to buy. Both show the same sign while one waits.
TEST_F(PurchasesTest, AfterAStoreThatNeverAnswersOthersCanBeBought)
{
    constexpr float never = 1e6f;
    StartAtHome();
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Skipped, 1);
    BusinessManager::Instance().ShowRewardedAD("tu_shop_free_ads_r", {});
    // The advert ends at one second, after the purchase was begun, and takes the shared waiting
    // sign away with it.
    Run(0.5);
    Buy("velmora.diamonds.2", PurchaseStatus::Bought, never);
    Run(2);
    EXPECT_FALSE(UIManager::IsLoading());
    // The first purchase still holds the store, so this press only brings the sign back. The log
    // shows a single reward in the end, from the press after the wait was given up.
    Buy(diamondsId, PurchaseStatus::Bought);
    Run(1);
    EXPECT_TRUE(UIManager::IsLoading()) << "the store is still asked";
    Run(90);
    EXPECT_FALSE(UIManager::IsLoading());
    Buy(diamondsId, PurchaseStatus::Bought);
    Run(0.2);
    EXPECT_EQ(TakeLog(), "rewarded velmora.diamonds.1 ");
}

TEST_F(PurchasesTest, KilledAfterAnyFrameNothingIsPaidWithoutItsGoodsOrGivenTwice)
{
    TestFolder folder;
    int withGoods = 0;
    // Each round ends the game one frame later than the round before, around an answer that comes
    // after 0.04 seconds. Nothing is flushed between the purchase and the end, so only what the
    // game has written by itself survives.
    for (int frames = 0; frames < 8; ++frames) {
        std::string store = folder / std::to_string(frames);
        Restart(store);
        StartAtHome();
        Preferences::FlushAndWait();
        Buy(diamondsId, PurchaseStatus::Bought, 0.04f);
        Step(frames);
        Restart(store);
        bool isPaid = Preferences::Has(unfinished);
        withGoods += isPaid;
        // The first start delivers what is missing, the second must not deliver it again.
        for (int start = 0; start < 2; ++start) {
            StartAtHome();
            EXPECT_EQ(Player().DiamondCount, isPaid ? 2000 : 0) << frames;
            EXPECT_EQ(Bought(), isPaid) << frames;
            Preferences::FlushAndWait();
            Restart(store);
        }
    }
    // Both outcomes must occur, or the rounds would have missed the moment of payment: at least
    // four of the eight are paid and at least one isn't.
    EXPECT_GT(withGoods, 3);
    EXPECT_LT(withGoods, 8);
}

TEST_F(PurchasesTest, TheStoreTellsOfAPurchaseUntilItHearsOfItsGoods)
{
    constexpr std::string_view bought = R"({"order-1": "velmora.diamonds.1"})";
    TestFolder folder;
    Preferences::Open(folder / "player");
    for (int start = 0; start < 2; ++start) {
        // Puts the same order back, as if the store had not heard the confirmation. In the second
        // round the goods for order-1 have already been given, so it is confirmed again without
        // more diamonds or a dialog.
        Preferences::SetText(unfinished, bought);
        StartAtHome();
        EXPECT_EQ(Player().DiamondCount, 2000);
        EXPECT_EQ(Bought(), 1);
        EXPECT_EQ(Preferences::GetText(unfinished), "{}");
        EXPECT_FALSE(IsOpen(UIFormType::PurchaseSuccessDialogExp));
        IAPManager::Instance().ShowArrived({}); // as home does
        Run(0.2);
        EXPECT_EQ(IsOpen(UIFormType::PurchaseSuccessDialogExp), start == 0);
        Preferences::FlushAndWait();
        Restart(folder / "player");
    }
}

TEST_F(PurchasesTest, TheStoreDoesNotHearOfGoodsThatCannotBeSaved)
{
    TestFolder folder;
    TolerateError("preferences can't be written");
    // The folder doesn't exist yet, so writing fails. The diamonds are there in the game, but the
    // order stays open until a later try can save them, within six seconds of the folder's
    // appearance.
    Preferences::Open(folder / "full/player");
    StartAtHome();
    Buy(diamondsId, PurchaseStatus::Bought);
    Run(6);
    EXPECT_EQ(Player().DiamondCount, 2000);
    EXPECT_NE(Preferences::GetText(unfinished), "{}");
    Files::CreateFolder(folder / "full");
    Run(6);
    EXPECT_EQ(Preferences::GetText(unfinished), "{}");
}

// The game ended between the payment and its answer.
TEST_F(PurchasesTest, WhatAPurchaseOpensIsOpenThoughItArrivesWithTheNextStart)
{
    // Pairs a product with a look at the state it should change. The lambdas capture nothing, so
    // they fit a plain function pointer.
    struct Case
    {
        std::string_view product;
        bool (*isOpen)();
    };
    const Case cases[] = {
        {"velmora.new.players.gift1_1", [] { return NewPlayerGiftManager::Instance().CurrentCd() == 0; }},
        {"velmora.piggy.1", [] { return PiggyBankManager::Instance().Data().commonBought; }},
        {"velmora.season", [] { return Season().IsPassPurchased(); }},
        {"velmora.no.ads", [] { return ShopManager::Instance().HasPurchasedNoAds(); }},
        {"velmora.crown", [] { return GlobalVipDataManager::Instance().hasNewVip; }},
        {"velmora.week.1", [] { return VibeThemeManager::Instance().ShowIconId() == -1; }},
        {"velmora.drawer.1", [] { return EndlessTreasureManager::Instance().Data().packCount == 1; }},
    };
    TestFolder folder;
    Preferences::Open(folder / "player");
    // These values have to be stored before the start, so that the game begins with them: the
    // level, the first day, a full piggy bank and the drawer's position.
    Preferences::SetInt("next_level", 40);
    Preferences::SetText("user_active_day_date", R"("2024-05-08T00:00:00")"); // a week ago
    Preferences::SetText("CorvellePiggyBankData", R"({"coins":2000,"endTime":1715800000,"isFull":true})");
    Preferences::SetText("EndlessTreasureData",
                         // The first drawer that costs money
                         Format(R"({{"loopPosition":2,"startTicks":{0}}})", wallClock.utc.ticks));
    Preferences::SetFloat("kNewPlayerGiftCD", 1000);
    StartAtHome();
    for (auto& [product, isOpen] : cases) EXPECT_FALSE(isOpen()) << product;
    std::string bought;
    // Uses the product as its own order id, which gives entries like
    // "velmora.crown":"velmora.crown" with commas between them.
    for (auto& [product, isOpen] : cases) bought += Format(R"({0}"{1}":"{1}")", bought.empty() ? "" : ",", product);
    Preferences::SetText(unfinished, "{" + bought + "}");
    // The orders are planted after the start and written to disk, so it is the next start that has
    // to deliver them.
    Preferences::FlushAndWait();
    Restart(folder / "player");
    StartAtHome();
    for (auto& [product, isOpen] : cases) EXPECT_TRUE(isOpen()) << product;
}

} // namespace
} // namespace NerioGame
