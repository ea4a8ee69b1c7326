/*
 * Sells one locked story through two independent ways, diamonds or a rewarded advert. Both end in
 * Offer::Unlock, which runs the caller's UnlockSuccess and records the sale. The offer is shared
 * with the advert's callback, so the unlock does not depend on the dialog still being open.
 */
#include "game/story/directory/buy_new_story_dialog.h"

#include <string_view>
#include <utility>

#include "engine/core/lease.h"
#include "game/player/price.h"
#include "game/services/analytics/story_events.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(BuyNewStoryDialog);

static constexpr std::string_view placement = "tu_story_unlock_r", none = "-1.0";

void BuyNewStoryDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // A new offer for each opening: a late advert reward still reaches the old one, and
    // OnClickAdBtn can tell the two apart.
    offer = std::make_shared<Offer>();
    offer->data = userData.As<NewStoryData>();
    auto& data = offer->data;
    if (data.BgName != none) {
        if (auto picture = Assets::Load<Sprite>("BuyNewStoryBg/" + data.BgName)) background->SetSprite(picture);
    }
    ShowAdButton(BusinessManager::Instance().HasCacheAds(placement));
    price->SetText(std::to_string(data.DiamondCount));
    title->SetText(data.Title);
    title->Owner().SetActive(data.Title != none);
    introduction->SetText(data.Content);
    for (auto part : {Ref<Object>(&introduction->Owner()), spacer}) part->SetActive(data.Content != none);
    AnalyticsRecorder::RecordBuyNewStoryAction(data.Id, "show", "", data.DiamondCount, "");
}

void BuyNewStoryDialog::ShowAdButton(bool hasAdvert)
{
    adButton->SetInteractable(hasAdvert);
    noAdMask->SetActive(!hasAdvert);
    noAdText->SetActive(!hasAdvert);
}

void BuyNewStoryDialog::Offer::Unlock(std::string_view way, int diamonds)
{
    // The flag is set before the callback runs, so a second reward or payment neither unlocks nor
    // records again.
    if (std::exchange(isUnlocked, true)) return;
    data.UnlockSuccess();
    AnalyticsRecorder::RecordBuyNewStoryAction(data.Id, "click", way, diamonds, "success");
}

// --- Diamonds

void BuyNewStoryDialog::OnClickDiamondBtn()
{
    constexpr int fromNewStory = 101;
    auto& data = offer->data;
    if (Price{data.DiamondCount}.IsCovered()) return PayDiamond();
    ShopDialog::Data shop;
    shop.SourceType = fromNewStory;
    shop.PurchaseSuccessDialogEnterMutexQueue = false;
    // The shop may close without a purchase, so the balance is checked again; the lease tells
    // whether the dialog is still there.
    shop.CloseAction = Bind(this, [this, dialog = Lease<BuyNewStoryDialog>(this)] {
        if (dialog && Price{offer->data.DiamondCount}.IsCovered()) PayDiamond();
    });
    UIExtension::OpenUIForm(UIFormType::ShopDialog, shop);
    // Recorded as a failure because the diamonds did not suffice at the click. If the shop helps,
    // Unlock records the success separately.
    AnalyticsRecorder::RecordBuyNewStoryAction(data.Id, "click", "diamond", data.DiamondCount, "fail");
}

void BuyNewStoryDialog::PayDiamond()
{
    auto paid = [this] {
        offer->Unlock("diamond", offer->data.DiamondCount);
        Close(true);
    };
    auto opening = Form().get(); // if the dialog closes meanwhile, the diamonds stay
    // The last callback reports an offer that is unlocked already, as an advert's reward can do
    // while the diamonds are on their way.
    PayOnTheWay({offer->data.DiamondCount}, diamondIcon, targetIcon, Bind(opening, paid), {},
                Bind(opening, [this] { return offer->isUnlocked; }));
}

// --- An advert

void BuyNewStoryDialog::OnClickAdBtn()
{
    auto& adverts = BusinessManager::Instance();
    auto rewarded = [offered = offer, dialog = Lease<BuyNewStoryDialog>(this)] {
        offered->Unlock("ad", 0);
        // Closes only the dialog that still shows this offer, not one reopened for another story.
        if (dialog && dialog->offer == offered) dialog->Close(true);
    };
    // Copies the Id alone, since a failure needs nothing else from the offer.
    auto failed = [id = offer->data.Id] { AnalyticsRecorder::RecordBuyNewStoryAction(id, "click", "ad", 0, "fail"); };
    adverts.ShowRewardedAD(std::string(placement), Bind(&adverts, rewarded), Bind(&adverts, failed));
}

void BuyNewStoryDialog::OnClickClose()
{
    Close(true);
    AnalyticsRecorder::RecordBuyNewStoryAction(offer->data.Id, "close", "", offer->data.DiamondCount, "");
}

} // namespace NerioGame
