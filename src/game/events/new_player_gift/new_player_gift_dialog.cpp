/*
 * Presents the welcome offer while its countdown runs, and records what the player does with it.
 * `OnOpen` fills the panel from the shop row and follows the manager's countdown; the panel calls
 * back for a purchase. `purchaseId` and `price` are kept because each `Record` sends them.
 */
#include "game/events/new_player_gift/new_player_gift_dialog.h"

#include "engine/core/format.h"
#include "game/data/sound_extension.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/dog_entrance.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(NewPlayerGiftDialog);

static constexpr int sourceType = 10; // of its purchases, too
static constexpr int somethingArrives = 2004;

void NewPlayerGiftDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
    auto row = ShopManager::Instance().GetNewPlayerGiftRow();
    auto& gift = NewPlayerGiftManager::Instance();
    // Leaves before "show" is recorded, so an offer that has ended isn't counted as shown.
    if (!row || gift.CurrentCd() <= 0) return Close(); // it may have waited too long
    purchaseId = row->PurchaseId;
    // Only for the records; the panel shows the local price.
    price = Format("{0}", row->Price);
    panel->UpdateContent(*row, Bind(this, &NewPlayerGiftDialog::OnClickPurchase));
    // Shown once here, so the panel has a time before the first countdown event comes.
    ShowTimeLeft(gift.CurrentCd());
    listening.To(gift.OnCountDown, Bind(this, &NewPlayerGiftDialog::ShowTimeLeft));
    Record("show");
    AnalyticsRecorder::RecordNewPlayerGiftSource(sourceType);
    LetDogPeep(*dog, 168, 254, *bubbleTips, [] { SoundExtension::PlaySound(somethingArrives); });
}

void NewPlayerGiftDialog::OnClose(bool isShutdown, const Any& userData)
{
    listening.End();
    BaseDialog::OnClose(isShutdown, userData);
}

void NewPlayerGiftDialog::ShowTimeLeft(float seconds)
{
    if (seconds > 0)
        panel->ShowTimeLeft(seconds);
    else
        Close(); // the offer has ended
}

void NewPlayerGiftDialog::OnClickPurchase()
{
    Record("purchase");
    auto bought = [this](const std::string&) { OnPurchased(); };
    BusinessManager::Instance().BuyProduct(purchaseId, Bind(this, bought), sourceType,
                                           Bind(this, &NewPlayerGiftDialog::OnPurchaseFailed), {}, true);
}

void NewPlayerGiftDialog::OnPurchased()
{
    Close();
    Record("payment", "2");
}

// The dialog stays open, so the player can try again. A cancelled purchase is recorded as "0",
// another failure as "1", and a completed one as "2".
void NewPlayerGiftDialog::OnPurchaseFailed(int reason)
{
    Record("payment", reason == static_cast<int>(PurchaseFailure::Cancelled) ? "0" : "1");
}

void NewPlayerGiftDialog::Record(std::string_view action, std::string_view paymentStatus) const
{
    AnalyticsRecorder::RecordNewPlayerGiftAction(action, purchaseId, data.source, price, paymentStatus);
}

} // namespace NerioGame
