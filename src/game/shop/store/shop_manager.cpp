/*
 * Answers what is on sale, what was bought and when free diamonds may be taken, from the product
 * table and a few stored values. The constructor reads those values; LoadShopInfo needs the table,
 * gives each row a counter and then starts the IAPManager. The row queries filter the table afresh
 * at each call, and the counts in `infos` decide what is sold out. AddPurchaseCount and
 * RecordShopAdWatch change the state and write it out at once, so that it outlasts the session.
 */
#include "game/shop/store/shop_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/item_manager.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view countsKey = "SHOP_INFO", adsKey = "SHOP_Ad_INFO", livesPackKey = "SHOP_LIVES_INFO";
constexpr int32_t noAds = 32;
constexpr int32_t cooldown = 600; // s, between free diamonds

int32_t Now()
{
    return static_cast<int32_t>(TimeUtil::GetUnixNow(true));
}

auto Table()
{
    auto tables = GameEntry::DataTable();
    return tables ? tables->Get<DRShop>() : app::TableOf<DRShop>(nullptr);
}

auto IsOf(int32_t type)
{
    return [type](const DRShop& row) { return row.Type == type; };
}

bool IsUnlimitedOffer(const DRShop& row)
{
    return row.Type == ShopType::SpecialOffer && row.LimitCount == 0;
}

} // namespace

ShopManager::ShopManager()
{
    ReadStored(countsKey, infos);
    ReadStored(adsKey, adInfo);
    livesPackBought = Preferences::GetInt(livesPackKey);
}

void ShopManager::LoadShopInfo()
{
    // Only the id is written, so counts read from storage stay and a row new to the table starts
    // at zero. The counters are in place before IAPManager starts, the one other class that may
    // call AddPurchaseCount.
    for (const DRShop* row : Table().Rows()) infos[std::to_string(row->Id)].id = row->Id;
    SaveCounts();
    IAPManager::Instance().Start();
}

void ShopManager::SaveCounts() const
{
    WriteStored(countsKey, infos);
    Preferences::Flush();
}

// --- Rows

template<class Condition> ShopManager::Rows ShopManager::Where(Condition condition)
{
    Rows rows;
    for (DRShop* row : Table().Rows()) {
        if (condition(*row)) rows.push_back(row);
    }
    return rows;
}

bool ShopManager::IsSoldOut(const DRShop& row) const
{
    // A limit of 0 means no limit. With a limit of 1, the first purchase already sells the row
    // out.
    return row.LimitCount != 0 && GetPurchaseCount(row.Id) >= row.LimitCount;
}

ShopManager::Rows ShopManager::GetAllRows() const
{
    return Where([](const DRShop&) { return true; });
}

Ptr<DRShop> ShopManager::GetShopRow(int32_t productId) const
{
    return Table().Find(productId);
}

Ptr<DRShop> ShopManager::FindByPurchaseId(std::string_view purchaseId) const
{
    return Table().First([purchaseId](const DRShop& row) { return row.PurchaseId == purchaseId; });
}

ShopManager::Rows ShopManager::GetGemPackRows() const
{
    return Where(IsOf(ShopType::GemPack));
}

ShopManager::Rows ShopManager::GetHotPackRows() const
{
    return Where([this](const DRShop& row) { return row.Type == ShopType::HotPack && !IsSoldOut(row); });
}

ShopManager::Rows ShopManager::GetAvailableLimitedProducts() const
{
    return Where([this](const DRShop& row) {
        return row.Type == ShopType::SpecialOffer && row.LimitCount != 0 && !IsSoldOut(row);
    });
}

ShopManager::Rows ShopManager::GetFirstLimitedProduct() const
{
    Rows rows = GetAvailableLimitedProducts();
    if (rows.size() > 1) rows.resize(1);
    return rows;
}

ShopManager::Rows ShopManager::GetUnlimitedOffersAndFirstLimited() const
{
    // The order is part of the result: the offers without a limit come first, the limited one, if
    // there is any, last.
    Rows rows = Where(&IsUnlimitedOffer);
    for (auto row : GetFirstLimitedProduct()) rows.push_back(row);
    return rows;
}

Ptr<DRShop> ShopManager::GetFirstUnlimitedOfferRow() const
{
    return Table().First(&IsUnlimitedOffer);
}

Ptr<DRShop> ShopManager::GetNewPlayerGiftRow() const
{
    return Table().First(IsOf(ShopType::NewPlayerGift));
}

Ptr<DRShop> ShopManager::GetRemoveAdsOfferRow() const
{
    return Table().First(IsOf(ShopType::RemoveAds));
}

Ptr<DRShop> ShopManager::GetThemeIconProduct() const
{
    // ShowIconId may begin a new week, store it and send an event, so even this query, and the
    // Show... tests that use it, can have effects.
    int32_t id = VibeThemeManager::Instance().ShowIconId();
    return id == -1 ? nullptr : GetShopRow(id);
}

std::optional<std::vector<RewardItem>> ShopManager::ParseRewardString(std::string_view text)
{
    return ItemManager::Instance().HandleRewardStr(text);
}

bool ShopManager::HasUnlimitedLivesReward(std::string_view text)
{
    auto rewards = ParseRewardString(text);
    return rewards && std::ranges::count(*rewards, Constant::Item::Live_Limit, &RewardItem::rewardID) > 0;
}

// --- What was bought

void ShopManager::AddPurchaseCount(int32_t productId)
{
    // Comes before the counting: otherwise the first purchase of a day would be added to
    // yesterday's number and then wiped by the next reset.
    ResetDailyCountsOnNewDay();
    ShopInfo& info = infos[std::to_string(productId)];
    info.id = productId;
    ++info.purchaseCount;
    ++info.todayPurchaseCount;
    if (productId == LivesPack) {
        livesPackBought = Now();
        Preferences::SetInt(livesPackKey, livesPackBought);
    }
    // Its flush of the preferences also takes along the time of the lives pack set above.
    SaveCounts();
    Log::Info("IAP AddPurchaseCount id: {0}", productId);
}

void ShopManager::ResetDailyCountsOnNewDay()
{
    // No timer runs at midnight. Whoever reads or raises the daily counts calls this first, and
    // the first call on a new day clears them for all products.
    if (!TimeUtil::CheckNewDayAndMark("shop_today_purchase_date")) return;
    for (auto& [id, info] : infos) info.todayPurchaseCount = 0;
    SaveCounts();
}

int32_t ShopManager::GetPurchaseCount(int32_t productId) const
{
    auto* info = infos.Find(std::to_string(productId));
    return info ? info->purchaseCount : 0;
}

int32_t ShopManager::GetTodayPurchaseCount(int32_t productId)
{
    ResetDailyCountsOnNewDay();
    auto* info = infos.Find(std::to_string(productId));
    return info ? info->todayPurchaseCount : 0;
}

bool ShopManager::CanGetFirstGift(int32_t productId)
{
    // Someone who has bought the product three times, but not today, gets the gift again only with
    // the diamond VIP; a first purchase brings it to everyone.
    return GetPurchaseCount(productId) == 0 ||
           (GlobalVipDataManager::Instance().hasDiamondVip && GetTodayPurchaseCount(productId) == 0);
}

bool ShopManager::HasBoughtLivesPackToday() const
{
    // 0 stands for no purchase and must not be compared as a time.
    return livesPackBought != 0 && !TimeUtil::IsDifferentDay(livesPackBought, Now());
}

bool ShopManager::HasPurchasedNoAds() const
{
    return GetPurchaseCount(noAds) > 0;
}

double ShopManager::TotalPaid()
{
    return UserArpManager::Instance().GetCurrentArpValue(ArpType::IAP);
}

// --- What the special offers show

bool ShopManager::OnlyStarterIsLeft() const
{
    // Rows without a limit don't count here, nor do limited ones that are sold out.
    auto rows = GetAvailableLimitedProducts();
    return rows.size() == 1 && rows.front()->Id == Starter;
}

bool ShopManager::ShowStarterWithThemePack() const
{
    return OnlyStarterIsLeft() && GetThemeIconProduct();
}

bool ShopManager::ShowStarterWithUnlimitedOffers() const
{
    return OnlyStarterIsLeft() && !HasBoughtLivesPackToday();
}

bool ShopManager::ShowThemePackOnly() const
{
    return GetAvailableLimitedProducts().empty() && GetThemeIconProduct();
}

bool ShopManager::ShowUnlimitedOfferOnly() const
{
    // The theme pack is ruled out here, so this and ShowThemePackOnly don't hold together. The two
    // tests for the starter can both be true, and there the order of asking matters.
    return GetAvailableLimitedProducts().empty() && !HasBoughtLivesPackToday() && !GetThemeIconProduct();
}

// --- Free diamonds

int32_t ShopManager::FreeDiamondsTaken() const
{
    // The stored count isn't cleared at midnight; it just stops counting. A 10 from yesterday
    // reads as 0 until the next record replaces it.
    return TimeUtil::IsNewDay(adInfo.day) ? 0 : adInfo.count;
}

int64_t ShopManager::FreeDiamondsWait() const
{
    int64_t end = 0;
    ReadNumber(adInfo.countdown, end);
    int64_t wait = end - Now();
    // With 250 s to go the result is 250, and 30 s past the end it is 0. A real wait can't exceed
    // the cooldown, so 4000 s also gives 0 and the player isn't locked out.
    return wait > cooldown ? 0 : std::max<int64_t>(wait, 0); // longer: the clock was set back
}

void ShopManager::RecordShopAdWatch()
{
    int32_t taken = FreeDiamondsTaken();
    // The first of a day stores count 1 and today's date; the fourth stores 4 and keeps the date
    // of the first. `taken` is read beforehand, because it depends on the record that is replaced
    // here.
    adInfo = {taken + 1, std::to_string(Now() + cooldown), taken > 0 ? adInfo.day : TimeUtil::GetToday()};
    WriteStored(adsKey, adInfo);
    Preferences::Flush();
}

} // namespace NerioGame
