/*
 * Opens and closes an invitation: the bubble starts at scale 0 and pops up in AfterScaleAnimation,
 * and declining runs the opener's onClose.
 */
#include "game/shop/vip/screens/vip_guide_dialog.h"

#include <utility>

#include "engine/tween/tweens.h"

namespace NerioGame {

void VipGuideDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(VipGuideData());
    // A tween left from an earlier opening would go on changing the scale set below.
    KillTweens(*bubble);
    bubble->SetLocalScale(0);
}

void VipGuideDialog::AfterScaleAnimation(const Any&)
{
    ScaleTo(*bubble, 1, 0.3f).Ease(Ease::OutBack);
}

void VipGuideDialog::OnClickCloseBtn()
{
    Close();
    // data is emptied before onClose runs, so whatever a new opening from within it stores is
    // kept.
    std::exchange(data, {}).onClose();
}

} // namespace NerioGame
