#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct CharmTipsDialogData
{
    bool AutoClose = false; // after three seconds
};

// Says what charm is.
class CharmTipsDialog : public BaseDialog
{
    FIELDS(CharmTipsDialog, BaseDialog)
    ACTIONS(OnCloseClick)
public:
    void OnCloseClick() { Close(); }

protected:
    void OnOpen(const Any& userData) override;
};

} // namespace NerioGame
