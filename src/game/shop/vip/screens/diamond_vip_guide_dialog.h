#pragma once

#include "game/shop/vip/screens/vip_guide_dialog.h"
#include "game/shop/vip/screens/vip_purchase.h"

namespace NerioGame {

// Invites to the Crown Club, and sells it. Who invites changes from time to time, and the button with them.
class DiamondVipGuideDialog : public VipGuideDialog
{
    FIELDS(DiamondVipGuideDialog, VipGuideDialog, purchase, girlForGreen, girlForBlue, tipsMask)
    ACTIONS(OnClickAdQuestion, HideNoAdRewardTips)
public:
    void OnClickAdQuestion() { tipsMask->SetActive(true); }
    void HideNoAdRewardTips() { tipsMask->SetActive(false); }

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    Ref<VipPurchase> purchase;
    Ref<Object> girlForGreen, girlForBlue;
    Ref<Object> tipsMask; // with what the club changes about adverts
};

} // namespace NerioGame
