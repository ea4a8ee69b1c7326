/*
 * Fills the welcome gift's panel with prices, time left and its rewards. `UpdateContent` must come
 * before a tap on the purchase button, since it stores the action that the tap runs. Diamonds and
 * coins have their own cards with a number; other rewards are clones of a template, sorted into
 * two groups.
 */
#include "game/events/new_player_gift/new_player_gift_dlg_panel.h"

#include <utility>
#include <vector>

#include "game/framework/amount_text.h"
#include "game/framework/constant.h"
#include "game/framework/countdown_text.h"
#include "game/player/booster_items.h"
#include "game/player/item_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_item_cell.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/effects/pop_in.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

REGISTER_TYPE(NewPlayerGiftDlgPanel);

using Item = Constant::Item;

void NewPlayerGiftDlgPanel::UpdateContent(const DRShop& row, Action<> purchase)
{
    purchaseAction = std::move(purchase);
    auto local = LocalPriceData::Of(row);
    CurrentPrice->SetText(local.price_string);
    OriginPrice->SetText(local.original_price_string);
    // With an empty discount the text keeps what it had.
    if (!row.DiscountStringPopup.empty()) txtDiscount->SetText(row.DiscountStringPopup);
    ShowRewards(row);
}

void NewPlayerGiftDlgPanel::ShowTimeLeft(float seconds)
{
    // The fraction is cut: 59.9 s counts as 59.
    countdown->SetText(HoursToSeconds(static_cast<int>(seconds)));
}

void NewPlayerGiftDlgPanel::Close()
{
    GetAbove<UGuiForm>()->Close();
}

// Each group has two rows: the first holds two things, the second the rest.
void NewPlayerGiftDlgPanel::ShowRewards(const DRShop& row)
{
    constexpr int inFirstRow = 2;
    constexpr float opened = 0.2f; // s
    // Cards of an earlier fill must go first, or they would stand beside the new ones.
    for (auto& group : {BottomBoosterContent, BoardBoosterAndLiveContent}) {
        for (auto path : {"Vertical/horizon1", "Vertical/horizon2"}) group->Find(path)->DestroyChildren();
    }
    // These stay hidden unless the gift holds diamonds or coins.
    for (auto& number : {txtDiamondCount, txtCoinCount}) number->Owner().Parent()->SetActive(false);
    std::vector<Ref<Object>> cards;
    int forLevels = 0, others = 0;
    for (const RewardItem& item : ItemManager::Instance().RewardsIn(row.Reward)) {
        if (item.rewardID == Item::Diamond || item.rewardID == Item::Coin) {
            auto number = item.rewardID == Item::Diamond ? txtDiamondCount : txtCoinCount;
            number->SetText(AmountText(item.rewardNum));
            cards.push_back(number->Owner().Parent());
        } else {
            bool isForLevels = IsForUseInLevels(item.rewardID);
            // Each group counts its own places: its third thing gets place 2 and goes to the
            // second row.
            int place = isForLevels ? forLevels++ : others++;
            auto& group = isForLevels ? BottomBoosterContent : BoardBoosterAndLiveContent;
            auto holder = group->Find(place < inFirstRow ? "Vertical/horizon1" : "Vertical/horizon2");
            cards.push_back(&rewardItemTemplate->Owner().Clone(holder));
            ShopItemCell::ShowReward(*cards.back()->Get<RewardItemCellV1>(), item);
        }
        cards.back()->SetActive(true);
    }
    // A group without rewards is hidden as a whole.
    BottomBoosterContent->SetActive(forLevels > 0);
    BoardBoosterAndLiveContent->SetActive(others > 0);
    // The cards come in the order of the gift's rewards, whatever group they are in.
    PopInOneByOne(cards, opened);
}

} // namespace NerioGame
