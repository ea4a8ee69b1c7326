/*
 * Leads both buttons to `Take`, which pays and closes, and ties the counter's highlight to the
 * dialog's opening, depth and closing.
 */
#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// 300 diamonds for signing in, whichever button the player takes.
class LoginRewardDialog : public BaseDialog
{
    FIELDS(LoginRewardDialog, BaseDialog, diamondImage)
    ACTIONS(OnGetClick, OnCloseClick)
public:
    static constexpr int diamonds = 300;

    void OnGetClick() { Take(); }
    void OnCloseClick() { Take(); }

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

private:
    void Take();
    Routine CloseSoon();
    Routine RaiseCountersSoon();
    void RaiseCounters();

    Ref<Object> diamondImage;
    // Set by the first `Take` and cleared in `OnOpen`, so the same object can pay again when it is
    // opened again.
    bool isTaken = false;
};

} // namespace NerioGame
