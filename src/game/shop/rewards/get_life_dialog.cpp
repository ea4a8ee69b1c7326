/*
 * Keeps the play button in step with the player's lives: both events lead to OnLivesChanged, which
 * OnOpen also calls once for the state at the start.
 */
#include "game/shop/rewards/get_life_dialog.h"

#include "game/player/energy_cd_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(GetLifeDialog);

void GetLifeDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Opened without data, it works with the defaults.
    data = userData.Or(Data());
    AddEventListener(Constant::Event::UserDataLiveChangeNotify, Bind(this, &GetLifeDialog::OnLivesChanged));
    AddEventListener(Constant::Event::LiveCountDownTypeChangeNotify, Bind(this, &GetLifeDialog::OnLivesChanged));
    OnLivesChanged();
}

void GetLifeDialog::OnLivesChanged()
{
    bool canPlay = EnergyCDManager::Instance().HasLives();
    playButton->SetInteractable(canPlay);
    text->SetActive(!canPlay);
}

// The action is a copy, so it doesn't depend on the dialog's data once the form is closed.
void GetLifeDialog::Leave(Action<> action)
{
    UIExtension::CloseUIForm(*this);
    action();
}

} // namespace NerioGame
