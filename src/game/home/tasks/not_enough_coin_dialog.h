#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct NotEnoughCoinDlgData
{
    Action<> OnClickStartBtn;
};

// A task costs more coins than the player has: a level brings some, and so may the wheel.
class NotEnoughCoinDialog : public BaseDialog
{
    FIELDS(NotEnoughCoinDialog, BaseDialog, objSpinBtn)
    ACTIONS(OnClickCloseBtn, OnClickStart, OnClickSpin)
public:
    void OnClickCloseBtn() { Close(); }
    void OnClickStart();
    void OnClickSpin();

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> objSpinBtn;
    NotEnoughCoinDlgData data;
};

} // namespace NerioGame
