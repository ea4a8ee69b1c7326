#pragma once

#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog_data.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Something to wear costs more money than the player has: a level brings some.
class WardrobeMoneyTipsDialog : public BaseDialog
{
    FIELDS(WardrobeMoneyTipsDialog, BaseDialog)
    ACTIONS(PlayScene, ClickClose)
public:
    static void Open(); // over the wardrobe, which closes for the way there

    void PlayScene();
    void ClickClose() { Close(); }

protected:
    void OnOpen(const Any& userData) override;

private:
    void Leave();

    WardrobeMoneyTipsDialogData datas;
};

} // namespace NerioGame
