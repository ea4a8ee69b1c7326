#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/dressup/wardrobe/dress_item_record.h"
#include "game/dressup/wardrobe_ui/red_dot_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRWardrobe;
struct DRWardrobeBackground;

// A cell of the wardrobe's list: something to wear, or a room. It shows whether that is worn, owned, new or for sale,
// and sells it.
class DressItem : public Component
{
    FIELDS(DressItem, Component, ItemButton, ItemImage, BuyButton, OwnedImage, CoinValueImagePos, DiamondValueImagePos,
           moneyValuesImagePos, coinImg, diamondImg, moneyImg, ItemPriceText, priceStyle, buyStyle, bgImg, bgSprite,
           stars, star, newRed, gratimg, purchaseSelectImg, redDotManager)
    ACTIONS(PurchaseWardrobe)
public:
    void UpdteData(Ptr<DRWardrobe> row);
    void UpdteData(Ptr<DRWardrobeBackground> row);
    void Clear();
    void ShowSelectBg(bool selected);
    void ShowPurchase(bool show);
    void ShowRedDot() { newRed->SetActive(false); }
    void AddOnClickEvent(Action<Ref<DressItem>> action) { ClickAction = std::move(action); }
    void PurchaseWardrobe();
    bool ComeIntoView();  // from then on it has its picture; false when it had it already
    void ForgetPicture(); // it may leave memory

    bool IsForSale() const; // it isn't owned, and has a price
    bool Shows(const DressItemRecord& item) const { return item.Id == itemId && item.IsBackground == isBg; }

    int32_t itemId = 0; // its row's
    int32_t unlockState = 0;
    std::string skinPath; // or the room's picture
    Ptr<DRWardrobe> Data;
    Ptr<DRWardrobeBackground> Datas;
    DressItemRecord dressItemData;
    bool isBg = false;
    Action<Ref<DressItem>> ClickAction;

protected:
    void Created() override;

private:
    void OnItemClick();
    void SetItem(const DressItemRecord& item, int32_t state);
    void SetPicture(std::string path, float size, float height);
    void ShowPrice();

    Ref<Button> ItemButton, BuyButton;
    Ref<Image> ItemImage, bgImg;
    std::string picture;
    bool awaitsPicture = false;
    Ref<Object> OwnedImage;
    Ref<Object> CoinValueImagePos, DiamondValueImagePos, moneyValuesImagePos; // where the player's money shows
    Ref<Object> coinImg, diamondImg, moneyImg;
    Ref<Text> ItemPriceText;
    std::string priceStyle, buyStyle;  // of that text
    std::vector<Ptr<Sprite>> bgSprite; // worn, with the most stars, any other
    Ref<Object> stars, star, newRed;
    Ref<Image> gratimg, purchaseSelectImg; // behind the price, and round what can be bought now
    Ref<RedDotManager> redDotManager;
};

} // namespace NerioGame
