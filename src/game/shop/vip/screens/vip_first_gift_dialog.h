#pragma once

#include "engine/ui/text.h"
#include "game/shop/vip/screens/vip_guide_dialog.h"
#include "game/shop/vip/vip_level_data.h"

namespace NerioGame {

// Invites to the Silver or the Gold Club, and gives the first of the silver coins or crystals that open it.
class VipFirstGiftDialog : public VipGuideDialog
{
    FIELDS(VipFirstGiftDialog, VipGuideDialog, level, sliverIcon, txtCount, txtWhatFor, txtBubble)
    ACTIONS(ClickPlay)
public:
    void ClickPlay();

protected:
    void OnOpen(const Any& userData) override;

private:
    struct Gift;
    static const Gift gifts[2];
    const Gift& FirstGift() const;

    VipLevel level = VipLevel::Sliver;
    Ref<Object> sliverIcon; // the gift
    Ref<Text> txtCount, txtWhatFor, txtBubble;
};

} // namespace NerioGame
