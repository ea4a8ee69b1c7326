#pragma once

#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/swipe_listener.h"
#include "game/shop/vip/screens/vip_club_page.h"
#include "game/shop/vip/screens/vip_purchase.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The three clubs, a page each: silver, crown, gold
class GlobalVipDialog : public BaseDialog
{
    FIELDS(GlobalVipDialog, BaseDialog, objPages, imgTabs, redDots, arrowAhead, arrowBack, swipeListener, purchase)
    ACTIONS(ShowPage, ClickPageBack, ClickPageAhead, OnActivateClick, OnClaimRewardClick, OnClickSliverCoinBar,
            OnClicCrystalBar)
public:
    void ShowPage(int index) { SetPageTo(index); }
    void SetPageTo(int index); // others than 0 to 2 are ignored
    void ClickPageBack() { SetPageTo(curPage + 1); }
    void ClickPageAhead() { SetPageTo(curPage - 1); }

    // By `VipLevel`
    void OnActivateClick(int level);
    void OnClaimRewardClick(int level);

    void OnClickSliverCoinBar();
    void OnClicCrystalBar();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    enum Page
    {
        Silver,
        Crown,
        Gold
    };
    static Page FirstPage(const Any& userData);
    void Refresh();

    std::vector<Ref<VipClubPage>> objPages;
    std::vector<Ref<Object>> imgTabs, redDots; // what marks the open tab, and what waits behind the others
    Ref<Object> arrowAhead, arrowBack;
    Ref<SwipeListener> swipeListener;
    Ref<VipPurchase> purchase;
    int curPage = -1;
};

} // namespace NerioGame
