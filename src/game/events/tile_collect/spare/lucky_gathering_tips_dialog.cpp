/*
 * Grows `moreRewardObj` from nothing and shows the hint to tap once those 0.4 s are over; the tap
 * runs the caller's callback and closes the dialog.
 */
#include "game/events/tile_collect/spare/lucky_gathering_tips_dialog.h"

#include <utility>

#include "engine/tween/tweens.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringTipsDialog);

void LuckyGatheringTipsDialog::OnOpen(const Any& userData)
{
    NeedAnimation = false;
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
    fishIcon->SetSprite(TileCollectManager::Instance().GetCollectProcessIcon());
    tapToContinue->SetActive(false);
    moreRewardObj->SetLocalScale(0.0f);
    ScaleTo(*moreRewardObj, 1, 0.4f).Ease(Ease::OutBack).OnComplete(Bind(this, [this] {
        tapToContinue->SetActive(true);
    }));
}

void LuckyGatheringTipsDialog::TapToContinue()
{
    // Taken out of `data` before the call, so it runs at most once per opening.
    std::exchange(data, {}).closeCallBack();
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
