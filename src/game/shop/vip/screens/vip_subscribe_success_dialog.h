#pragma once

#include "game/shop/vip/screens/vip_subscribe_success_panel.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A membership begins. Opens with the club's `VipLevelData`.
class VipSubscribeSuccessDialog : public BaseDialog
{
    FIELDS(VipSubscribeSuccessDialog, BaseDialog)
public:
    static void ReadAhead(VipLevel level); // its pictures, while the player still pays

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    Ref<VipSubscribeSuccessPanel> panel;
};

} // namespace NerioGame
