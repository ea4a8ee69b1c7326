/*
 * Shows the current story gift with its prices, prizes and time left, and sells it. Opening copies
 * the pack from the proxy's model into gift; the price texts, the cells and the purchase all use
 * that copy, while the countdown is read from StoryGiftManager once a second. A tap on buy stores
 * the pack as an order before IAPManager gets the request, and the rewarded callback closes the
 * dialog. Showing, cancelling and buying are recorded for analytics.
 */
#include "game/story/gift/custom_gift_dialog.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "game/framework/amount_text.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/gift/story_gift_orders.h"
#include "game/story/gift/story_gift_proxy.h"
#include "game/ui/effects/pop_in.h"

namespace NerioGame {

REGISTER_TYPE(CustomGiftDialog);

void CustomGiftDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    m_prizeSlot.Init(m_itemCell, m_priceRoot, true);
}

void CustomGiftDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Taken before the check for a pack, so that the callback is in place even when there is
    // nothing to show and the dialog closes at once.
    whenClosed = userData.Or(CustomGiftData()).OnCloseCallBack;
    m_proxy = StoryGiftManager::Proxy();
    if (!m_proxy->Model().gift) return Close();
    m_timer = StartTimer(this, 1, Bind(this, &CustomGiftDialog::RefreshCountDown), {.loops = true, .realTime = true});
    RefreshCountDown();
    ShowGift();
    Record("show");
}

void CustomGiftDialog::ShowGift()
{
    gift = *m_proxy->Model().gift;
    auto local = LocalPriceData::Of(gift.purchase_id, gift.real_price, gift.original_price);
    m_title->SetText(GameEntry::Localization()->Get("92531", gift.discount));
    m_buyPrice->SetText(local.price_string);
    m_TextProOri->SetText(local.original_price_string);
    constexpr int roomFor = 3;     // if there are more, they are shown smaller
    constexpr float opened = 0.2f; // s
    int count = static_cast<int>(gift.prizes.size());
    // Up to three prizes keep the full size, since the divisor is at least 3; with 5 prizes the
    // scale is 3 / 5 = 0.6. The same minimum rules out a division by zero for an empty list.
    m_priceRoot->SetLocalScale(static_cast<float>(roomFor) / static_cast<float>(std::max(roomFor, count)));
    std::vector<Ref<Object>> cells;
    m_prizeSlot.ShowEach(gift.prizes, [&cells](RewardItemCellV1& cell, const OldItemData& prize) {
        ShowPrize(cell, prize);
        cells.push_back(&cell.Owner());
    });
    PopInOneByOne(cells, opened);
}

// Coins and diamonds come by the thousand, so their amounts are written as in the shop.
void CustomGiftDialog::ShowPrize(RewardItemCellV1& cell, const OldItemData& prize)
{
    cell.Refresh(prize, false);
    bool isCurrency = prize.id == Constant::Item::Coin || prize.id == Constant::Item::Diamond;
    if (isCurrency) cell.Find("num")->Get<Text>()->SetText(AmountText(prize.num));
}

void CustomGiftDialog::RefreshCountDown()
{
    m_CountDown->SetText(StoryGiftManager::Instance().CurrentCDFormat());
}

void CustomGiftDialog::OnClose(bool isShutdown, const Any& userData)
{
    m_timer.Cancel();
    BaseDialog::OnClose(isShutdown, userData);
}

void CustomGiftDialog::OnClickClose()
{
    Close();
    Record("click", "cancel");
}

void CustomGiftDialog::OnClickBuy()
{
    constexpr int32_t sourceType = 106;
    Record("click", "purchase");
    // The order is made from gift, the copy on screen, so a newer offer in the model can't change
    // what is bought. For a pack that is already stored, Offer returns its existing number.
    PurchaseRequest request{.rewarded = Bind(this, [this](const std::string&) { Close(); }),
                            .sourceType = sourceType,
                            .PurchaseSuccessDialogEnterMutexQueue = true,
                            .order = StoryGiftOrders::Offer(gift)};
    IAPManager::Instance().Buy(gift.purchase_id, std::move(request));
}

void CustomGiftDialog::Record(std::string_view action, std::string_view clickRecord) const
{
    auto& offer = m_proxy->Model();
    AnalyticsRecorder::RecordCustomGiftAction(action, clickRecord, offer.level, offer.live_num,
                                              StoryGiftManager::RecordUpDown(), StoryGiftManager::LastRemmondLevel());
}

} // namespace NerioGame
