/*
 * Checks the rules behind the shop without opening its forms: which products are offered after
 * which purchases, when free diamonds may be taken, and how a former price is written. Purchases
 * made earlier are set up with BoughtBefore, days are made by setting wallClock, and local prices
 * come from a store that stands in for the real one.
 */
#include "game/shop/store/shop_manager.h"

#include <gmock/gmock.h>

#include "device/store.h"
#include "engine/io/preferences.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "tests/harness/game/bought.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// Keeps the order of the rows, since the tests compare order as well as content.
std::vector<int> Ids(const ShopManager::Rows& rows)
{
    std::vector<int> ids;
    for (auto row : rows) ids.push_back(row->Id);
    return ids;
}

using ShopManagerTest = GameTest;

TEST_F(ShopManagerTest, ANewPlayerHasARecordOfEachProductAndNoneOfAdverts)
{
    StartAtHome();
    std::string stored = Preferences::GetText("SHOP_INFO");
    // Compares just the beginning: the first product's record with its zero counts, and the start
    // of the second.
    EXPECT_THAT(stored, ::testing::StartsWith(R"({"1":{"id":1,"purchaseCount":0,"todayPurchaseCount":0},"2":)"));
    EXPECT_FALSE(Preferences::Has("SHOP_Ad_INFO"));
}

TEST_F(ShopManagerTest, WhatIsOfferedFollowsWhatWasBought)
{
    StartAtHome();
    auto& shop = ShopManager::Instance();
    EXPECT_THAT(Ids(shop.GetAvailableLimitedProducts()), ElementsAre(2));
    EXPECT_THAT(Ids(shop.GetUnlimitedOffersAndFirstLimited()), ElementsAre(30, 2));
    EXPECT_TRUE(shop.ShowStarterWithUnlimitedOffers());
    EXPECT_FALSE(shop.ShowUnlimitedOfferOnly());
    EXPECT_EQ(shop.GetNewPlayerGiftRow()->Id, 10);
    EXPECT_EQ(shop.GetRemoveAdsOfferRow()->Id, 32);
    EXPECT_EQ(shop.FindByPurchaseId("velmora.lives")->Id, 30);
    EXPECT_FALSE(shop.GetThemeIconProduct());

    BoughtBefore(2);
    // Fetched again instead of using shop, so the checks hold even if BoughtBefore has replaced
    // the instance.
    auto& later = ShopManager::Instance();
    EXPECT_THAT(Ids(later.GetAvailableLimitedProducts()), IsEmpty());
    EXPECT_TRUE(later.ShowUnlimitedOfferOnly());
    EXPECT_EQ(later.GetFirstUnlimitedOfferRow()->Id, 30);
}

TEST_F(ShopManagerTest, TheFirstGiftComesOnceAndForDiamondMembersOnceADay)
{
    EXPECT_TRUE(ShopManager::Instance().CanGetFirstGift(5));
    BoughtBefore(5);
    EXPECT_FALSE(ShopManager::Instance().CanGetFirstGift(5));
    // Product 5 still counts as bought; the membership alone makes its gift available again.
    GlobalVipDataManager::Instance().hasDiamondVip = true;
    EXPECT_TRUE(ShopManager::Instance().CanGetFirstGift(5));
}

// Local time is two hours ahead.
TEST_F(ShopManagerTest, FreeDiamondsCountForTheDayOnWhichTheyWereTaken)
{
    auto& shop = ShopManager::Instance();
    // 23:55 local time on 14 May, five minutes before the local day ends.
    wallClock.utc = DateTime::Of(2024, 5, 14, 21, 55);
    EXPECT_TRUE(shop.CanTakeFreeDiamonds());
    shop.RecordShopAdWatch();
    EXPECT_EQ(shop.FreeDiamondsTaken(), 1); // today's count stays, though a new day begins in five minutes
    EXPECT_EQ(shop.FreeDiamondsWait(), 600);
    EXPECT_FALSE(shop.CanTakeFreeDiamonds());
    // Recording doesn't ask whether the wait is over, so nine calls in a row bring the count from
    // 1 to 10.
    for (int i = 0; i < 9; ++i) shop.RecordShopAdWatch();
    EXPECT_EQ(shop.FreeDiamondsTaken(), 10);
    // 00:06 local time on 15 May. The UTC date is still the 14th, so the count falls to 0 only if
    // days are local; the 600 seconds are over too.
    wallClock.utc = DateTime::Of(2024, 5, 14, 22, 6);
    EXPECT_EQ(shop.FreeDiamondsTaken(), 0);
    EXPECT_TRUE(shop.CanTakeFreeDiamonds());
    wallClock.utc = DateTime::Of(2024, 5, 13); // the clock was set back: days that come again bring no more diamonds
    EXPECT_FALSE(shop.CanTakeFreeDiamonds());
    wallClock.utc = DateTime::Of(2024, 4, 14); // a month back: the clock must have been wrong when they were taken
    EXPECT_TRUE(shop.CanTakeFreeDiamonds());
}

// --- Prices

struct FixedPrice : device::Store
{
    void Start(Action<const device::Purchase&>) override {}
    bool IsReady() const override { return true; }
    void AddProduct(std::string_view, double) override {}
    std::optional<device::LocalPrice> PriceOf(std::string_view) const override { return price; }
    void Buy(std::string_view, std::string_view) override {}
    void Finish(std::string_view) override {}
    void OpenGamePage() override {}

    // While this is empty the store knows no local price, and the dollar prices passed to
    // LocalPriceData::Of are written instead.
    std::optional<device::LocalPrice> price;
};

TEST_F(ShopManagerTest, TheFormerPriceIsWrittenLikeTheLocalOne)
{
    struct Case
    {
        double price;
        std::string text, former;
    };
    auto own = std::make_unique<FixedPrice>();
    // The reference is taken before the pointer is moved away. Store::Use receives the ownership,
    // and the test goes on changing the price through the reference.
    auto& store = *own;
    device::Store::Use(std::move(own));
    EXPECT_EQ(LocalPriceData::Of("any", 1.99, 9.99).price_string, "$1.99");
    EXPECT_EQ(LocalPriceData::Of("any", 1.99, 9.99).original_price_string, "$9.99");
    for (auto& [price, text, former] : {Case{2, "2,00 €", "10,00 €"},
                                        {300, "¥300", "¥1500"},
                                        {30000, "Rp 30.000", "Rp 150.000"},
                                        {1299.5, "₹1,299.50", "₹6,497.50"},
                                        {300, "300,00 ₽", "1.500,00 ₽"}}) {
        store.price = device::LocalPrice{"", price, text};
        // The former price is the local one times 10 / 2, so 300 becomes 1500. Symbol, separators
        // and decimals follow the local text: "¥300" shows no grouping and gives "¥1500", while
        // the decimal comma in "300,00 ₽" leads to a dot for thousands in "1.500,00 ₽".
        EXPECT_EQ(LocalPriceData::Of("any", 2, 10).original_price_string, former);
    }
}

} // namespace
} // namespace NerioGame
