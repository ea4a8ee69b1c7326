/*
 * Fills a cell of the wardrobe's list from a clothing or a room row, draws its price and state,
 * and starts its purchase. Both UpdteData overloads go through SetItem and SetPicture and leave
 * just one of Data and Datas set. SetPicture only notes the path; the sprite is loaded once
 * ComeIntoView is called. A tap goes to ClickAction, while PurchaseWardrobe hands the item to a
 * WardrobePurchase.
 */
#include "game/dressup/wardrobe_ui/dress_item.h"

#include "engine/core/format.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/data/sound_extension.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/wardrobe_purchase.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_model.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/wardrobe_events.h"
#include "game/ui/guides/new_player_guide_ui.h"

namespace NerioGame {

REGISTER_TYPE(DressItem);

static constexpr int mostStars = 3;

void DressItem::Created()
{
    ItemButton->AddClick(Bind(this, &DressItem::OnItemClick));
}

void DressItem::OnItemClick()
{
    constexpr int tapped = 3001;
    ClickAction(this);
    SoundExtension::PlaySound(tapped);
    // The rest belongs to the tutorial: only a tap made at the step Wardro2 closes that guide and
    // shows the next one.
    if (ProxyManager::WardrobeOneProxy()->Model().GuideStatus != UserModel::Wardro2) return;
    NewPlayerGuideUI::CloseGuideForceWithDontSaveData(UserModel::Wardro2);
    NewPlayerGuideUI::ShowWardrobeGuide3();
    AnalyticsRecorder::RecordWardrobeAction("2");
}

// --- What it shows

void DressItem::UpdteData(Ptr<DRWardrobe> row)
{
    constexpr float size = 60, height = 10;
    auto& wardrobe = WardrobeManager::Instance();
    Data = row;
    Datas = nullptr;
    skinPath = row->SkinPathWardrobe;
    // This comes first because ShowSelcet below is asked with the itemId that is set here.
    SetItem({row->Id, row->PriceType, row->Price}, wardrobe.GetUnlockPartState(row->Id));
    SetPicture(AssetUtility::GetAsset(Format("DressUp/{0}", row->SpriteName)), size, height);
    stars->SetActive(true);
    star->SetActive(row->StarLevel == mostStars);
    newRed->SetActive(false);
    ShowSelectBg(wardrobe.ShowSelcet(itemId));
    if (redDotManager) redDotManager->OnRefreshRedDot();
}

void DressItem::UpdteData(Ptr<DRWardrobeBackground> row)
{
    constexpr float size = 64, height = 11;
    auto& wardrobe = WardrobeManager::Instance();
    Data = nullptr;
    Datas = row;
    skinPath = row->BgPath;
    SetItem({row->Id, row->PriceType, row->Price, true}, wardrobe.GetUnlockBgState(row->Id));
    SetPicture(row->BgSprite, size, height);
    stars->SetActive(false);
    newRed->SetActive(wardrobe.ShowBgRed(itemId));
    ShowSelectBg(itemId == wardrobe.GetWardrobeBgId());
}

void DressItem::SetItem(const DressItemRecord& item, int32_t state)
{
    dressItemData = item;
    itemId = item.Id;
    isBg = item.IsBackground;
    unlockState = state;
    ShowPrice();
}

void DressItem::SetPicture(std::string path, float size, float height)
{
    ItemImage->Rect()->SetSize(Vec2(size));
    ItemImage->Owner().SetLocalPosition({0, height, 0});
    // Refreshing a cell with the same path keeps its picture. ForgetPicture clears the path, so
    // after it the same row counts as new and is loaded again.
    if (picture == path) return;
    ForgetPicture();
    picture = std::move(path);
    awaitsPicture = true;
}

void DressItem::ForgetPicture()
{
    ItemImage->SetEnabled(false);
    picture.clear();
    awaitsPicture = false;
}

// The picture is unpacked in the background. By then the cell may show something else.
bool DressItem::ComeIntoView()
{
    // The flag is cleared as it is read, so a second call loads nothing and returns false.
    if (!std::exchange(awaitsPicture, false)) return false;
    auto show = [this, path = picture](Ptr<Sprite> loaded, const AssetAnswer&) {
        // The path copied at the request is compared with the present one: if the cell went from
        // picture A to B meanwhile, A's late answer is dropped.
        if (!loaded || path != picture) return;
        ItemImage->SetSprite(loaded);
        ItemImage->SetEnabled(true);
    };
    Assets::LoadLater<Sprite>(picture, Bind(this, show));
    return true;
}

bool DressItem::IsForSale() const
{
    // A price of 0 still counts as for sale, as long as PriceType is above 0.
    return unlockState == 0 && dressItemData.PriceType > 0 && dressItemData.Price >= 0;
}

void DressItem::ShowPrice()
{
    auto& [id, type, price, isRoom] = dressItemData;
    bool isForSale = IsForSale();
    OwnedImage->SetActive(unlockState == 1);
    gratimg->Owner().SetActive(isForSale);
    diamondImg->SetActive(isForSale && type == 1);
    coinImg->SetActive(isForSale && type == 2);
    // Types 1 and 2 have icons of their own; 3 and up share this one.
    moneyImg->SetActive(isForSale && type > 2);
    ItemPriceText->Owner().SetActive(isForSale);
    ItemPriceText->SetText(std::to_string(price));
    // Each refresh folds the buy button away, so ShowPurchase(true) has to be called again
    // afterwards.
    ShowPurchase(false);
}

void DressItem::ShowSelectBg(bool selected)
{
    enum
    {
        Worn,
        Best,
        Plain
    };
    bool isBest = Data && Data->StarLevel == mostStars;
    // Being worn wins over the stars: a worn item with three stars takes sprite 0, not 1. Rooms
    // have no Data and so are never Best. The list needs three sprites, or at() throws.
    bgImg->SetSprite(bgSprite.at(selected ? Worn : isBest ? Best : Plain));
}

void DressItem::ShowPurchase(bool show)
{
    // Asking to show the button for something owned or without a price hides it instead.
    show = show && IsForSale();
    BuyButton->Owner().SetActive(show);
    purchaseSelectImg->Owner().SetActive(show);
    gratimg->SetEnabled(!show);
    ItemPriceText->SetStyle(show ? buyStyle : priceStyle);
}

void DressItem::Clear()
{
    itemId = 0;
    skinPath.clear();
    Data = nullptr;
    // A cell that is used again needs a new AddOnClickEvent for its taps to reach the list.
    ClickAction = {};
}

// --- Buying

void DressItem::PurchaseWardrobe()
{
    if (!IsForSale()) return;
    WardrobePurchase purchase{dressItemData, Data, this};
    switch (dressItemData.PriceType) {
    case 1: return purchase.Begin(DiamondValueImagePos, diamondImg);
    case 2: return purchase.Begin(CoinValueImagePos, coinImg);
    // IsForSale has ruled out types of 0 and below, so only 3 and up arrive here.
    default: return purchase.Begin(moneyValuesImagePos, moneyImg);
    }
}

} // namespace NerioGame
