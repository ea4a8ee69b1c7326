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

using Orders = OrderedMap<std::string, StoryGiftConfig>; // by the product's id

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
    std::vector<std::string> parts;
    for (auto& prize : gift.prizes) parts.push_back(Format("{0}:{1}", prize.RealId(), prize.num));
    return Join(parts, ",");
}

Ptr<DRShop> FindRow(std::string_view purchaseId)
{
    static PerRun<std::map<std::string, DRShop>> rows; // a dialog may still show the last one
    auto orders = ReadOrders();
    auto* gift = orders.Find(std::string(purchaseId));
    if (!gift) return nullptr;
    DRShop& row = (*rows)[gift->purchase_id];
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
    if (gift && gift->purchase_id == row.PurchaseId) proxy->AddPurchaseNum();
});

} // namespace

void StoryGiftOrders::Offer(const StoryGiftConfig& gift)
{
    if (gift.purchase_id.empty()) return;
    auto orders = ReadOrders();
    orders[gift.purchase_id] = gift;
    Preferences::SetText(ordersKey, WriteJson(orders));
    IAPManager::Instance().AddProduct(gift.purchase_id, gift.real_price);
}

} // namespace NerioGame
