#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The rules of the race
class CoinRushTipsDialog : public BaseDialog
{
    FIELDS(CoinRushTipsDialog, BaseDialog)
    ACTIONS(OnCloseClick)
public:
    void OnCloseClick();
};

} // namespace NerioGame
