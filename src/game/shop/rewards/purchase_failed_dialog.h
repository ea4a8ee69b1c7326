#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// The phone's store reports that nothing was bought.
class PurchaseFailedDialog : public BaseDialog
{
    FIELDS(PurchaseFailedDialog, BaseDialog)
};

} // namespace NerioGame
