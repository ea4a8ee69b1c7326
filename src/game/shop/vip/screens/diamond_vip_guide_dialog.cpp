#include "game/shop/vip/screens/diamond_vip_guide_dialog.h"

#include "engine/core/random.h"

namespace NerioGame {

REGISTER_TYPE(DiamondVipGuideDialog);

void DiamondVipGuideDialog::OnInit(const Any& userData)
{
    VipGuideDialog::OnInit(userData);
    purchase->onBought = Bind(this, [this] { Close(); });
}

void DiamondVipGuideDialog::OnOpen(const Any& userData)
{
    VipGuideDialog::OnOpen(userData);
    bool isBlue = Random::Between(0, 1) == 1;
    girlForGreen->SetActive(!isBlue);
    girlForBlue->SetActive(isBlue);
    purchase->ShowLook(isBlue);
    HideNoAdRewardTips();
}

} // namespace NerioGame
