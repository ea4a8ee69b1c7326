#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The board, which fills the screen: it doesn't spring in.
class CoinRushDialog : public BaseDialog
{
    FIELDS(CoinRushDialog, BaseDialog)
protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
};

} // namespace NerioGame
