#pragma once

#include "engine/core/object.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Before an account is closed: the player has to say that all may be deleted.
class CloseAccountTipsDialog : public BaseDialog
{
    FIELDS(CloseAccountTipsDialog, BaseDialog, checkMark, closeAccountButton, greyButton)
    ACTIONS(OnCheck, OnCloseAccount)
public:
    void OnCheck();
    void OnCloseAccount();

protected:
    void OnOpen(const Any& userData) override;

private:
    void SetChecked(bool checked);

    bool isChecked = false;
    bool isAsking = false; // the server
    Ref<Object> checkMark, closeAccountButton, greyButton;
};

} // namespace NerioGame
