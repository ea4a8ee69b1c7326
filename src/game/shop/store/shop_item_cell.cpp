/*
 * Fills one cell of the shop from a row of the product table and starts the purchase when it is
 * tapped. RefreshUI keeps the row, sets labels, look, title and prices, then hands the row's
 * rewards to ShowRewards, which spreads them over the large places and the pooled small cells. A
 * tap reads the kept row, so RefreshUI has to come first unless `sell` is set.
 */
#include "game/shop/store/shop_item_cell.h"

#include "engine/core/log.h"
#include "game/framework/amount_text.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/player/booster_items.h"
#include "game/player/item_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(ShopItemCell);

using Item = Constant::Item;

size_t ShopItemCell::LookOf(const DRShop& newRow) const
{
    // These are indices into `bgSprite` and `titleStyles`. They are read with `at`, so a list that
    // isn't empty needs an entry for each look that can come up. The two fixed ids are tested
    // first, so a purchase limit on those rows doesn't change their look.
    constexpr size_t coins = 0, limited = 1, pack = 2, lives = 3;
    if (newRow.Id == 1) return coins;
    if (newRow.Id == ShopManager::LivesPack) return lives;
    return newRow.Id == ShopManager::Starter || newRow.LimitCount > 0 ? limited : pack;
}

static void ShowLabel(Ref<Object> icon, Ref<Text> text, const std::string& key, const std::string& plain)
{
    // The plain text decides whether the label shows, the key only what it says: with a key but no
    // plain text it stays hidden.
    if (!icon) return;
    icon->SetActive(!plain.empty());
    text->SetText(key.empty() ? plain : GameEntry::Localization()->Get(key));
}

// Some boosters exist twice: for the start of a level and for use in it.
void ShopItemCell::ShowReward(RewardItemCellV1& cell, const RewardItem& reward)
{
    cell.Refresh(reward, false);
    bool isCurrency = reward.rewardID == Item::Diamond || reward.rewardID == Item::Coin;
    // Written after Refresh, so that this form of the amount has the last word for diamonds and
    // coins.
    if (isCurrency) cell.Owner().Find("num")->Get<Text>()->SetText(AmountText(reward.rewardNum));
    if (auto mark = cell.Owner().Find("forStart")) mark->SetActive(IsForStartOfLevels(reward.rewardID));
}

void ShopItemCell::Created()
{
    rewardCells.Init(rewardTemp, rewardTrans, true);
}

void ShopItemCell::RefreshUI(const DRShop& newRow)
{
    row = &newRow;
    ShowLabel(LeftIcon, LeftText, row->Name2, row->LeftDiscountString);
    ShowLabel(RightIcon, RightText, row->Name3, row->RightDiscountString);
    if (!bgSprite.empty()) bgImg->SetSprite(bgSprite.at(LookOf(*row)));
    if (!titleStyles.empty()) title->SetStyle(titleStyles.at(LookOf(*row)));
    title->SetText(GameEntry::Localization()->Get(row->Name));
    auto local = LocalPriceData::Of(*row);
    price->SetText(local.price_string);
    if (formerPrice) {
        formerPrice->Owner().SetActive(row->OriginPrice > row->Price);
        formerPrice->SetText(local.original_price_string);
    }
    ShowRewards(ItemManager::Instance().RewardsIn(row->Reward));
}

void ShopItemCell::ShowRewards(const std::vector<RewardItem>& rewards)
{
    // A cell can be filled again with another row, so whatever the last one switched on goes off
    // first.
    for (auto part : {diamondIcon, coinIcon, lives}) {
        if (part) part->SetActive(false);
    }
    std::vector<RewardItem> rest;
    for (const RewardItem& reward : rewards) {
        if (reward.rewardID == Item::Diamond && diamondIcon) {
            diamondIcon->SetActive(true);
            diamondText->SetText(AmountText(reward.rewardNum));
        } else if (reward.rewardID == Item::Coin && coinIcon) {
            coinIcon->SetActive(true);
            coinText->SetText(AmountText(reward.rewardNum));
        } else if (row->Id == ShopManager::LivesPack && lives) {
            // Reached only by what has found no heap above; in any other row the same reward goes
            // to the small cells.
            lives->SetActive(true);
            livesText->SetText(reward.RewardString());
        } else {
            rest.push_back(reward);
        }
    }
    rewardCells.ShowEach(rest, &ShopItemCell::ShowReward);
    rewardTrans->SetActive(!rest.empty());
}

void ShopItemCell::OnPurchaseClick()
{
    if (sell) return sell();
    Log::Info("IAP Buy {0} id {1}", row->PurchaseId, row->Id);
    // The id is copied into the callback, since the cell may show another row by the time the
    // purchase is through.
    auto bought = [id = row->Id](const std::string& product) { Log::Info("IAP Buy Success {0} id {1}", product, id); };
    BusinessManager::Instance().BuyProduct(row->PurchaseId, Bind(this, bought), 100, {}, {}, true);
}

} // namespace NerioGame
