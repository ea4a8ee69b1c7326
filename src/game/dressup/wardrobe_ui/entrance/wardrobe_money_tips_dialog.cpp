/*
 * Leads from the wardrobe to a level. With lives left PlayScene leaves at once; without them it
 * opens the dialog for lives and passes Leave on as its callback. Leave closes this dialog, runs
 * the action given at opening, and then starts the level.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog.h"

#include "game/dressup/wardrobe_ui/wardrobe_dialog.h"
#include "game/levels/level_entrance.h"
#include "game/player/energy_cd_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeMoneyTipsDialog);

void WardrobeMoneyTipsDialog::Open()
{
    Action<> leave = [] {
        // Looked up when the action runs, not when it is made, as the wardrobe may be closed by
        // then.
        if (auto wardrobe = UIExtension::Get<WardrobeDialog>(UIFormType::WardrobeDialog)) wardrobe->Leave();
    };
    UIExtension::OpenUIForm(UIFormType::WardrobeMoneyTipsDialog, WardrobeMoneyTipsDialogData{leave});
}

void WardrobeMoneyTipsDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    datas = userData.As<WardrobeMoneyTipsDialogData>();
}

void WardrobeMoneyTipsDialog::PlayScene()
{
    constexpr int source = 3;
    if (EnergyCDManager::Instance().HasLives())
        Leave();
    else
        LevelEntrance::OpenGetLifeDialog(source, true, Bind(this, &WardrobeMoneyTipsDialog::Leave));
}

void WardrobeMoneyTipsDialog::Leave()
{
    Close();
    datas.action();
    LevelEntrance::PlayLevel();
}

} // namespace NerioGame
