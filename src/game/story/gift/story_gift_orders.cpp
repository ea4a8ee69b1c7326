/*
 * Stores each pack passed to Offer as a numbered order, so that a purchase can be turned back into
 * its prizes later, even after the model has moved on. Offer also registers the product with
 * IAPManager. FindRow answers a purchase with a shop row built from the stored order, and the
 * effect named bought counts the purchase if the row matches the current gift.
 */
#include "game/story/gift/story_gift_orders.h"

#include <map>

#include "engine/core/format.h"
#include "engine/core/ordered_map.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/stored_record.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/purchase_effect.h"
#include "game/story/gift/story_gift_proxy.h"

namespace NerioGame {

namespace {

using Orders = OrderedMap<std::string, StoryGiftConfig>; // by number

constexpr std::string_view ordersKey = "StoryGiftOrders";
constexpr int32_t storyGift = 25;     // the type of its rows
constexpr int32_t storyGiftId = 2500; // and their number, past those of the shop's table

Orders ReadOrders()
{
    Orders orders;
    ReadStored(ordersKey, orders);
    return orders;
}

std::string RewardText(const StoryGiftConfig& gift)
{
    // Two prizes might give "101:2,205:1". The text fills the row's Reward and also serves to tell
    // whether two packs hold the same.
    std::vector<std::string> parts;
    for (auto& prize : gift.prizes) parts.push_back(Format("{0}:{1}", prize.RealId(), prize.num));
    return Join(parts, ",");
}

// Finds the pack that a purchase belongs to. Its number may be missing, or be that of an earlier player whose purchase
// comes late: then it is the last pack that was sold as this product.
std::string NumberOf(const Orders& orders, std::string_view purchaseId, std::string_view order)
{
    // A number counts only if its pack has the product that was bought. If no pack matches, the
    // result is empty, a number that Offer never gives out, and FindRow returns null.
    if (auto* gift = orders.Find(order); gift && gift->purchase_id == purchaseId) return std::string(order);
    std::string last;
    for (auto& [number, gift] : orders) {
        if (gift.purchase_id == purchaseId) last = number;
    }
    return last;
}

Ptr<DRShop> FindRow(std::string_view purchaseId, std::string_view order)
{
    static PerRun<std::map<std::string, DRShop>> rows; // a dialog may still show the last one
    auto orders = ReadOrders();
    std::string number = NumberOf(orders, purchaseId, order);
    auto* gift = orders.Find(number);
    if (!gift) return nullptr;
    // Entries of a std::map don't move, so a row handed out earlier stays in place when others are
    // added; a repeated number refills its own row.
    DRShop& row = (*rows)[number];
    row.Id = storyGiftId;
    row.Type = storyGift;
    row.PurchaseId = gift->purchase_id;
    row.Price = gift->real_price;
    row.OriginPrice = gift->original_price;
    row.Reward = RewardText(*gift);
    return &row;
}

const OwnProduct product(&FindRow);

const PurchaseEffect bought(storyGift, [](const DRShop& row) {
    auto proxy = ProxyManager::StoryGift();
    auto& gift = proxy->Model().gift;
    // A late purchase of an earlier pack with another product or other prizes must not add to the
    // current one's count.
    if (gift && gift->purchase_id == row.PurchaseId && RewardText(*gift) == row.Reward) proxy->AddPurchaseNum();
});

bool IsSame(const StoryGiftConfig& one, const StoryGiftConfig& other)
{
    return one.purchase_id == other.purchase_id && one.real_price == other.real_price &&
           RewardText(one) == RewardText(other);
}

} // namespace

std::string StoryGiftOrders::Fault(const StoryGiftConfig& gift)
{
    constexpr double mostDollars = 1000;
    constexpr int32_t mostOfAKind = 1'000'000;
    // Written as a negated range so that NaN is refused too.
    if (!(gift.real_price > 0 && gift.real_price < mostDollars)) return Format("it costs {0}", gift.real_price);
    if (gift.prizes.empty()) return "it is empty";
    for (auto& prize : gift.prizes) {
        bool isKnown = static_cast<bool>(prize.DRItem());
        if (!isKnown || prize.num < 1 || prize.num > mostOfAKind)
            return Format("it holds {0} of {1}", prize.num, prize.id);
    }
    return "";
}

std::string StoryGiftOrders::Offer(const StoryGiftConfig& gift)
{
    auto orders = ReadOrders();
    std::string number;
    for (auto& [each, known] : orders) {
        if (IsSame(known, gift)) number = each;
    }
    if (number.empty()) {
        // With 2 orders stored, the next is "3". This relies on orders not being removed, or a
        // number could be given out twice.
        number = std::to_string(orders.Size() + 1);
        orders[number] = gift;
        WriteStored(ordersKey, orders);
    }
    IAPManager::Instance().AddProduct(gift.purchase_id, gift.real_price);
    return number;
}

} // namespace NerioGame
