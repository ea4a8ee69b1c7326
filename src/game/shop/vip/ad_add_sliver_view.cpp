#include "game/shop/vip/ad_add_sliver_view.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

REGISTER_TYPE(AdAddSliverView);

void AdAddSliverView::Created()
{
    txtNum->SetText(Format("+{0}", GlobalVipDataManager::AD_SLIVER_COIN));
}

void AdAddSliverView::Activated()
{
    KillTweens(*obj);
    obj->SetLocalScale(0);
    bool isShown = GlobalVipDataManager::Instance().ShowAdRewardSliverTip();
    obj->SetActive(isShown);
    if (!isShown) return;
    auto pulse = [badge = obj] { ScaleTo(*badge, 0.93f, 0.6f).Loops(-1, LoopKind::Yoyo); };
    ScaleTo(*obj, 1, 0.2f).OnComplete(Bind(obj.Get(), pulse));
}

} // namespace NerioGame
