#include "game/events/new_player_gift/new_player_gift_dialog.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_utility.h"
#include "game/data/sound_extension.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(NewPlayerGiftDialog);

static constexpr int sourceType = 10; // of its purchases, too

// The panel is read ahead while the game starts, so it is there at once.
void NewPlayerGiftDialog::Created()
{
    auto body = AssetUtility::LoadGameobjecSync("DialogPanel/NewPlayerGiftDlgPanel");
    if (!body) return;
    panel = body->Instantiate<NewPlayerGiftDlgPanel>(&Owner());
    panel->Owner().SetSiblingIndex(dog->SiblingIndex() + 1); // the dog looks over its edge
}

void NewPlayerGiftDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
    auto row = ShopManager::Instance().GetNewPlayerGiftRow();
    if (!row || !panel) return Close();
    purchaseId = row->PurchaseId;
    price = Format("{0}", row->Price);
    panel->UpdateContent(*row, Bind(this, &NewPlayerGiftDialog::OnClickPurchase));
    auto& gift = NewPlayerGiftManager::Instance();
    panel->ShowTimeLeft(gift.CurrentCd());
    listening.To(gift.OnCountDown, Bind(panel.Get(), &NewPlayerGiftDlgPanel::ShowTimeLeft));
    Record("show");
    AnalyticsRecorder::RecordNewPlayerGiftSource(sourceType);
    ShowDog();
}

void NewPlayerGiftDialog::OnClose(bool isShutdown, const Any& userData)
{
    listening.End();
    BaseDialog::OnClose(isShutdown, userData);
}

// It peeps over the edge, then it speaks.
void NewPlayerGiftDialog::ShowDog()
{
    constexpr float wait = 0.3f, rise = 0.3f, speak = 0.3f; // s
    constexpr Vec2 hidden(-130, 106);
    constexpr float peeping = 192;
    constexpr int somethingArrives = 2004;
    KillTweens(*dog);
    KillTweens(*bubbleTips);
    dog->Rect()->SetPosition(hidden);
    bubbleTips->SetLocalScale(0);
    LocalMoveYTo(*dog, peeping, rise).Delay(wait).Ease(Ease::OutBack);
    ScaleTo(*bubbleTips, 1, speak).Delay(wait + rise).Ease(Ease::OutBack).OnStart([] {
        SoundExtension::PlaySound(somethingArrives);
    });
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

void NewPlayerGiftDialog::OnPurchaseFailed(int reason)
{
    Record("payment", reason == static_cast<int>(PurchaseFailure::Cancelled) ? "0" : "1");
}

void NewPlayerGiftDialog::Record(std::string_view action, std::string_view paymentStatus) const
{
    AnalyticsRecorder::RecordNewPlayerGiftAction(action, purchaseId, data.source, price, paymentStatus);
}

} // namespace NerioGame
