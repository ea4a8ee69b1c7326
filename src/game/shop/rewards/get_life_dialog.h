#pragma once

#include "engine/ui/button.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Stands for the dialog that offers lives: it only tells when the next one comes, and lets the player go on then.
class GetLifeDialog : public BaseDialog
{
    FIELDS(GetLifeDialog, BaseDialog, playButton, text)
    ACTIONS(OnPlayClick, OnCloseClick)
public:
    struct Data
    {
        int source_type = 0;
        bool playAfterWatchAd = false;
        Action<> PlayAction, CloseAction;
    };

    void OnPlayClick() { Leave(data.PlayAction); }
    void OnCloseClick() { Leave(data.CloseAction); }

protected:
    void OnOpen(const Any& userData) override;

private:
    void OnLivesChanged();
    void Leave(Action<> action);

    Ref<Button> playButton;
    Ref<Object> text; // that comforts
    Data data;
};

} // namespace NerioGame
