#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Tells that a new story waits. Whatever closes it leads to the tasks.
class NewStoryUnlockDialog : public BaseDialog
{
    FIELDS(NewStoryUnlockDialog, BaseDialog)
    ACTIONS(OnUnlockBtnClick, OnCloseBtnClick)
public:
    void OnUnlockBtnClick();
    void OnCloseBtnClick() { OnUnlockBtnClick(); }

protected:
    void OnOpen(const Any& userData) override;
};

} // namespace NerioGame
