#pragma once

#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/shop/store/shop_item_cell.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A pop-up with the best of the limited offers, and a dog that is in no hurry.
class DiscountStoreDialog : public BaseDialog
{
    FIELDS(DiscountStoreDialog, BaseDialog, offer, tips, tipsText, dog, bubbleTips)
    ACTIONS(OnCloseClick)
public:
    struct Data
    {
        int SourceType = 0;
        bool CountGuideShow = false;
        Action<> OnClose;
    };

    void OnPurchaseClick();
    void OnCloseClick() { Close(); }

    // Whether home has shown it by itself
    static bool HasShown() { return Preferences::GetBool("discount_has_shown"); }
    static void MarkShown() { Preferences::SetBool("discount_has_shown", true); }

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<ShopItemCell> offer;
    Ref<Object> tips; // "-80%"
    Ref<Text> tipsText;
    Ref<Object> dog, bubbleTips;
    Data data;
    Ptr<DRShop> row;
};

} // namespace NerioGame
