#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"
#include "game/services/daily_counter.h"

namespace NerioGame {

struct NewVersionDialogData
{
    Action<> OnClickStartBtn;
};

// Offers a newer version of the app before the game starts. Whatever the player answers, the start goes on.
class NewVersionDialog : public InScene<NewVersionDialog>
{
    FIELDS(NewVersionDialog, Component)
    ACTIONS(OnClickStart, OnClickClose)
public:
    void Show();
    void Hide();
    void CheckUpdate(const Action<>& completion); // counts how often it was called today; no server is asked yet

    void OnClickStart(); // to the app's page in the store
    void OnClickClose();

    NewVersionDialogData data;
    Action<> HideBlock; // called once, when the dialog is next hidden

private:
    DailyCounter OpenCounter{"kCheckNewVersionDialogOpen", true, false};
};

} // namespace NerioGame
