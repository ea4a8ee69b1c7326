#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct NotEnoughCoinDlgData
{
    Action<> OnClickStartBtn;
};

// A task costs more coins than the player has: a level brings some.
class NotEnoughCoinDialog : public BaseDialog
{
    FIELDS(NotEnoughCoinDialog, BaseDialog)
    ACTIONS(OnClickCloseBtn, OnClickStart)
public:
    void OnClickCloseBtn() { Close(); }
    void OnClickStart();

protected:
    void OnOpen(const Any& userData) override;

private:
    NotEnoughCoinDlgData data;
};

} // namespace NerioGame
