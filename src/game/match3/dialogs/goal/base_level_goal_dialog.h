#pragma once

#include "game/levels/level_goal_dialog_data.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The base of dialogs through which a level is entered. They don't start it: whoever opens one says what follows.
class BaseLevelGoalDialog : public BaseDialog
{
    FIELDS(BaseLevelGoalDialog, BaseDialog)
    ACTIONS(OnPlayButtonPressed, OnCloseButtonPressed)
public:
    virtual void OnPlayButtonPressed();
    void OnCloseButtonPressed();

protected:
    void OnOpen(const Any& userData) override;

    LevelGoalDialogData data;
};

} // namespace NerioGame
