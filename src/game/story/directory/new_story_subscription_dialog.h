#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Asks whether the player wants more stories, and gives thanks.
class NewStorySubscriptionDialog : public BaseDialog
{
    FIELDS(NewStorySubscriptionDialog, BaseDialog, PanelOne, PanelTwo, CloseBtn)
    ACTIONS(OnSubscribeBtnClick, OnCloseBtnClick)
public:
    void OnSubscribeBtnClick();
    void OnCloseBtnClick() { Close(true); }

protected:
    void OnOpen(const Any& userData) override;

private:
    void ShowThanks(bool shows);

    Ref<Object> PanelOne, PanelTwo, CloseBtn;
};

} // namespace NerioGame
