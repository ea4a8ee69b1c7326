#pragma once

#include "game/dressup/minitasks/mini_task_dialog.h"

namespace NerioGame {

// A small game with a bar at the foot of the screen: the choices, and the button that confirms one.
class MiniTaskBarDialog : public MiniTaskDialog
{
    FIELDS(MiniTaskBarDialog, MiniTaskDialog, BottomeBar, ConfrimBtn, figurePlace)
    ACTIONS(ClickConfirm)
public:
    virtual void ClickConfirm() = 0;

protected:
    void OnOpen(const Any& userData) override;
    void ShowWords(int32_t title, int32_t confirm); // keys of texts
    void ShowConfirmWord(int32_t key);
    Routine ShowBottomBarAnimation(bool show);
    void ComeCloser();   // enlarges the figure when the bar has gone
    Routine AutoClose(); // there is nothing (more) to do

    Ref<Object> BottomeBar, ConfrimBtn;

private:
    Ref<Object> figurePlace;
};

} // namespace NerioGame
