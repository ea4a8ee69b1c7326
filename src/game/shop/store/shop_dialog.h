#pragma once

#include <vector>

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "game/shop/store/gem_cell.h"
#include "game/shop/store/shop_item_cell.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/scroll_view_nevigation.h"

namespace NerioGame {

// The shop's window: free diamonds and special offers first, then diamonds, then boosters.
class ShopDialog : public BaseDialog
{
    FIELDS(ShopDialog, BaseDialog, tabs, scrollView, navigation, sections, specialOffers, offerList, offerTemp,
           vibeThemePackCell, gemCells, hotPacks, hotPackTemp, freeButton, grayButton, freeText, grayText, freeAmount,
           adIcon, redHints, sliverCoinAnim)
    ACTIONS(ShowTab, FreeAdDiamond, OnClickGrayBtn, OnClickCloseBtn)
public:
    struct Data
    {
        int SourceType = 0;   // where the player came from
        Action<> CloseAction; // whatever closed it
        Vec2 position{0};
        bool PurchaseSuccessDialogEnterMutexQueue = true;
    };

    void ShowTab(int index);
    void FreeAdDiamond(); // the first of a day is free, the others are for an advert
    void OnClickGrayBtn();
    void OnClickCloseBtn() { Close(); }

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    static constexpr int offerTab = 0, diamondTab = 1, boosterTab = 2;

    void PopIn();
    void RefreshProducts();
    bool HasNoOffers() const;

    void ShowSilverCoins();
    void RefreshFreeAdButton();

    void Highlight(int index);
    void OnScrolled();

    std::vector<Ref<Object>> tabs; // the look of the one that is open
    Ref<ScrollView> scrollView;
    Ref<ScrollViewNevigation> navigation;
    std::vector<Ref<Rectangle>> sections; // one for each tab
    Ref<Object> specialOffers, offerList, hotPacks;
    Ref<ShopItemCell> offerTemp, hotPackTemp;
    Ref<ShopItemCell> vibeThemePackCell; // the pack of the week
    std::vector<Ref<GemCell>> gemCells;
    Ref<Object> freeButton, grayButton, adIcon;
    Ref<Text> freeText, grayText, freeAmount;
    std::vector<Ref<Object>> redHints;
    Ref<AddSliverCoinAnim> sliverCoinAnim;

    PooledItemList<ShopItemCell> offers, packs;
    Data data;
    bool isOnTheWay = false; // to the tab that was tapped
    TimerHandle everySecond;
};

} // namespace NerioGame
