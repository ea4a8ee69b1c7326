#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/singleton.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// The families of products that the code tells apart: `DRShop::Type`
struct ShopType
{
    static constexpr int32_t SpecialOffer = 1;
    static constexpr int32_t HotPack = 2;
    static constexpr int32_t Club = 3;
    static constexpr int32_t PiggyBank = 4;
    static constexpr int32_t GemPack = 5;
    static constexpr int32_t ThemePack = 6;
    static constexpr int32_t Treasure = 7;
    static constexpr int32_t NewPlayerGift = 8;
    static constexpr int32_t Silent = 9; // no dialog shows what it brings
    static constexpr int32_t SeasonPass = 11;
    static constexpr int32_t RemoveAds = 13;
};

// How often one product was bought
struct ShopInfo
{
    FIELDS(ShopInfo, void, id, purchaseCount, todayPurchaseCount)

    int32_t id = 0;
    int32_t purchaseCount = 0;
    int32_t todayPurchaseCount = 0;
};

// Today's free diamonds
struct ShopAdInfo
{
    FIELDS(ShopAdInfo, void, count, countdown, day)

    int32_t count = 0;
    std::string countdown; // the Unix second at which the next ones may be taken
    DateTime day;          // local, on which the first ones were taken
};

// Everything that is sold for money, how often the player has bought it, and what is on offer now.
// `BusinessManager::BuyProduct` sells.
class ShopManager : public Singleton<ShopManager>
{
public:
    static constexpr int32_t Starter = 2, LivesPack = 30; // rows with a place of their own
    using Rows = std::vector<Ptr<DRShop>>;                // in the table's order

    ShopManager();
    void LoadShopInfo(); // once the tables are there

    // --- Rows

    Rows GetAllRows() const;
    Ptr<DRShop> GetShopRow(int32_t productId) const;
    Ptr<DRShop> FindByPurchaseId(std::string_view purchaseId) const; // by the id that the phone's store uses
    Rows GetGemPackRows() const;
    Rows GetHotPackRows() const;
    Rows GetAvailableLimitedProducts() const;
    Rows GetFirstLimitedProduct() const; // one or none
    Rows GetUnlimitedOffersAndFirstLimited() const;
    Ptr<DRShop> GetFirstUnlimitedOfferRow() const;
    Ptr<DRShop> GetNewPlayerGiftRow() const;
    Ptr<DRShop> GetRemoveAdsOfferRow() const;
    Ptr<DRShop> GetThemeIconProduct() const; // the pack of the week

    // "2:100,8:1"; nothing for an empty text
    static std::optional<std::vector<RewardItem>> ParseRewardString(std::string_view text);
    static bool HasUnlimitedLivesReward(std::string_view text);

    // --- What was bought. Purchases are counted when they are granted; screens don't add to it.

    int32_t GetPurchaseCount(int32_t productId) const;
    int32_t GetTodayPurchaseCount(int32_t productId);
    bool CanGetFirstGift(int32_t productId); // whether the next purchase also brings the row's `FirstGift`
    bool HasBoughtLivesPackToday() const;
    bool HasPurchasedNoAds() const;
    static double TotalPaid(); // USD, ever

    // --- What the special offers show: the first of these that is true decides.

    bool ShowStarterWithThemePack() const;
    bool ShowStarterWithUnlimitedOffers() const;
    bool ShowThemePackOnly() const;
    bool ShowUnlimitedOfferOnly() const;

    // --- Free diamonds

    static constexpr int32_t DailyAdCount = 10;
    int32_t FreeDiamondsTaken() const; // how often they were taken today
    int64_t FreeDiamondsWait() const;  // s, until they may be taken again
    bool CanTakeFreeDiamonds() const { return FreeDiamondsTaken() < DailyAdCount && FreeDiamondsWait() <= 0; }
    void RecordShopAdWatch(); // notes that they were taken

private:
    friend class IAPManager;
    void AddPurchaseCount(int32_t productId);

    template<class Condition> static Rows Where(Condition condition);
    bool IsSoldOut(const DRShop& row) const;
    bool OnlyStarterIsLeft() const;
    void ResetDailyCountsOnNewDay();
    void SaveCounts() const;

    OrderedMap<std::string, ShopInfo> infos; // by the row's id
    ShopAdInfo adInfo;
    int32_t livesPackBought = 0; // Unix seconds; 0: never
};

} // namespace NerioGame
