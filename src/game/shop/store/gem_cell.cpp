/*
 * Fills a cell from a shop row and runs an endless routine that swaps two labels above it.
 * `RefreshUI` may come again at any time: it rewrites the texts at once, but leaves a running
 * routine alone. A tap buys the row that was shown last.
 */
#include "game/shop/store/gem_cell.h"

#include "engine/tween/tweens.h"
#include "game/framework/amount_text.h"
#include "game/framework/game_entry.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(GemCell);

void GemCell::RefreshUI(const DRShop& newRow, int position)
{
    row = &newRow;
    auto rewards = ShopManager::ParseRewardString(row->Reward);
    amount->SetText(rewards && !rewards->empty() ? AmountText(rewards->front().rewardNum) : "");
    price->SetText(LocalPriceData::Of(*row).price_string);
    std::string more = row->Name3.empty() ? row->RightDiscountString : GameEntry::Localization()->Get(row->Name3);
    tipsIcon->SetActive(!more.empty());
    tips->SetText(more);

    bool hasGift = row->FirstGift != 0 && ShopManager::Instance().CanGetFirstGift(row->Id);
    firstGift->SetActive(hasGift);
    firstGiftText->SetText("+" + AmountText(row->FirstGift));
    // A second routine would scale the same parts against the first. The cell at position 2 starts
    // 1 s late, so that neighbours change in turn.
    if (!turns.IsRunning()) turns = StartRoutine(TakeTurns(static_cast<float>(position) * 0.5f));
}

// One round takes 9 s: each side stands for 3.5 s, and each of the four scalings takes 0.5 s.
Routine GemCell::TakeTurns(float delay)
{
    constexpr float change = 0.5f, shown = 3.5f; // s
    auto scale = [](std::initializer_list<Ref<Object>> parts, float size) {
        for (auto part : parts) ScaleTo(*part, size, change);
    };
    Ref<Object> text = &firstGiftText->Owner();
    text->SetLocalScale(Vec3(0));
    firstGiftIcon->SetLocalScale(Vec3(0));
    changeText->SetLocalScale(Vec3(1));
    co_await Seconds(delay);
    while (true) {
        co_await Seconds(shown);
        scale({changeText}, 0);
        co_await Seconds(change);
        scale({text, firstGiftIcon}, 1);
        co_await Seconds(change + shown);
        scale({text, firstGiftIcon}, 0);
        co_await Seconds(change);
        scale({changeText}, 1);
        co_await Seconds(change);
    }
}

void GemCell::OnPurchaseClick()
{
    // Before the first refresh there is no row, and a tap does nothing.
    if (row) BusinessManager::Instance().BuyProduct(row->PurchaseId, {}, 100, {}, {}, true);
}

} // namespace NerioGame
