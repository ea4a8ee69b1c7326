#pragma once

#include "game/match3/dialogs/lost/exit_game_dialog_data.h"
#include "game/match3/dialogs/lost/retain_continue_panel.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Asks whether to leave a running level. First it tells all that would be lost.
class ExitGameDialog : public BaseDialog
{
    FIELDS(ExitGameDialog, BaseDialog, loseLifeContent, retainContinue)
    ACTIONS(OnCloseBtnClick, OnConfirmBtnClick, OnContinueBtnClick)
public:
    void OnCloseBtnClick();
    void OnConfirmBtnClick();
    void OnContinueBtnClick();

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> loseLifeContent;
    Ref<RetainContinuePanel> retainContinue;
    ExitGameDialogData data;
};

} // namespace NerioGame
